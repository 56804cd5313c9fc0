import { post } from '@/util/request'

/** The reported item, with the reason as `content`; `recordType` 1 moment, 2 comment. */
export const saveReport = post<{ recordType: number; content: string }>('/momentReport/save')
