/*
 * Runs `searchedFor` inside a real `usePagedList` whose rows name the keyword and page they were
 * loaded with, so the rows show which search each request used.
 */
import { expect, test } from 'vitest'
import { inPage } from '../../../test/inPage'
import { usePagedList } from '../paged-list/usePagedList'
import { searchedFor } from './searchedFor'

test('the search of page 1 holds for further pages and automatic reloads, until the user reloads the list', async () => {
  let typed = '伞'
  const keywordFor = searchedFor(() => typed)
  let list!: ReturnType<typeof usePagedList<string[]>>
  await inPage(() => {
    list = usePagedList(async page => ({ code: 200, msg: '', data: [`${keywordFor(page)} ${page.pageNum}`] }), {
      empties: 'reply',
      size: 1,
      waits: true,
    })
  })
  await list.reload()
  // Page 2 must keep the old keyword, and so must the refresh, which passes the same `page` object
  // for page 1 again.
  typed = '推车'
  await list.loadMore()
  await list.refresh()
  expect(list.rows).toEqual(['伞 1', '伞 2'])
  // Pulling down brings a new `page` object, so the typed text is read again.
  await list.pullDown()
  await list.loadMore()
  expect(list.rows).toEqual(['推车 1', '推车 2'])
})
