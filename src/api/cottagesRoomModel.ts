import { get } from '@/util/request'

export const optionList = get<{ hotelId: string }, { id: string; name: string }[]>('/cottagesRoomModel/optionList')
