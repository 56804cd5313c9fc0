import { ref } from 'vue'
import { pageCategoryInfoByCode } from '@/api/aroundCategory'
import { tellUser } from '@/common/modal'
import { usePagedList } from '@/components/paged-list/usePagedList'
import { onMessage, usePage, type PageMessages } from '@/platform'
import { asTile } from '../../modules/providers'

/** The providers of the category that the opener hands over, filtered by search text and tag. */
export function useCategoryList() {
  const page = usePage()
  const keyword = ref('')
  const tagName = ref('')
  let category: PageMessages['channel-2-list-view'] | undefined

  const list = usePagedList(
    async query => {
      if (!category?.categoryCode) return undefined
      const { categoryCode, isRecommend } = category
      const filter = { keyword: keyword.value, tagName: tagName.value, isRecommend: isRecommend ?? '' }
      const reply = await pageCategoryInfoByCode({ ...query, ...filter, categoryCode })
      // An answer without data is a failure, which leaves the rows as they are. For an empty category, the backend does
      // send data, only without providers.
      if (!reply.data) throw new Error('category without an answer')
      return reply
    },
    {
      waits: true,
      empties: 'reply',
      keepsOnFailure: true,
      reloadsOn: [keyword, tagName],
      rowsOf: ({ providerList }) => providerList?.map(asTile),
      totalOf: ({ providerTotal }) => providerTotal,
    },
  )

  onMessage('channel-2-list-view', async handed => {
    category = handed
    if (handed.title) page.setTitle(handed.title)
    void list.reload()
    if (handed.categoryCode) return
    await tellUser({ title: '服务类型不存在！' })
    void page.close()
  })

  return { list, keyword, tagName }
}
