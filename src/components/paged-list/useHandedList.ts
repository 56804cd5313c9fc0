import { lostPage } from '@/common/texts'
import { onMessage, usePageEntry, type MessageName, type PageMessages } from '@/platform'
import type { ApiResponse, PageQuery } from '@/util/request'
import type { RowOf } from './pageRows'
import type { PagedListOptions } from './listOptions'
import { usePagedList } from './usePagedList'

/**
 * A list whose requests need the message that the opener sends on `channel` when it opens the page. Without this
 * message, the list fails with the text `lostPage`.
 */
export function useHandedList<Name extends MessageName, Reply, Row = RowOf<Reply>>(
  channel: Name,
  load: (page: PageQuery, handed: PageMessages[Name]) => Promise<ApiResponse<Reply>> | undefined,
  options: Omit<PagedListOptions<Row, Reply>, 'waits'>,
) {
  let handed: PageMessages[Name] | undefined
  const waits = usePageEntry().received.some(({ name }) => name === channel)
  const list = usePagedList<Reply, Row>(page => (handed ? load(page, handed) : Promise.reject(lostPage)), {
    ...options,
    waits,
  })
  onMessage(channel, message => {
    handed = message
    void list.reload()
  })
  return list
}
