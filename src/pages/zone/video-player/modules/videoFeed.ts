import { ref, watch } from 'vue'
import { browse, findVideoListApp, thumbUp, type NewsRelease } from '@/api/newsRelease'
import { storedFiles } from '@/common/files'
import { tellUser } from '@/common/modal'
import { usePagedList } from '@/components/paged-list/usePagedList'
import { flipLike } from '@/features/news/releaseComments'
import { doWithout, onAppEvent, onMessage, usePage, usePageEntry } from '@/platform'

const published = 3
const video = 2
/** The next page of the list loads when at most this many videos are left, the one on the screen included. */
const reserve = 3

export const isVideoFile = (content: string | null) =>
  !!content?.trim().startsWith('[') && storedFiles(content).length > 0

/** The videos, and `k`, the index of the one on the screen. */
export function useVideoFeed() {
  const page = usePage()
  const k = ref(0)
  let filterData: Partial<NewsRelease> = {}

  const videos = usePagedList(
    query =>
      findVideoListApp({
        ...query,
        status: published,
        ...(query.pageNum === 1 ? { videoId: filterData.id } : { contentType: video }),
      }),
    { empties: 'reply', waits: true, shows: ({ content }: NewsRelease) => isVideoFile(content) },
  )

  async function start() {
    await videos.reload()
    if (!videos.state.loaded || videos.state.total || !page.isOnTop()) return
    await tellUser({ title: '暂无视频信息', content: '点击“确定”返回上一页面' })
    await page.close()
  }
  onMessage('channel2_video-player', message => {
    filterData = message
    void start()
  })
  // If a menu entry has opened the page, no message will come: load the videos without waiting.
  if (!usePageEntry().received.length) void start()

  watch(
    () => videos.rows[k.value]?.id,
    modelId => modelId && browse({ modelId }).catch(doWithout),
  )
  watch([k, () => videos.rows.length], ([place, count]) => {
    if (!videos.state.finished && count - place <= reserve) void videos.loadMore()
  })

  onAppEvent('reloadVideoPlayer', ({ releaseId, value }) => {
    const item = videos.rows.find(({ id }) => id === releaseId)
    if (item) videos.update(item, { commentNumShow: Math.max(0, Number(item.commentNumShow) + value) })
  })

  const like = (item: NewsRelease) => flipLike(item, thumbUp, change => videos.update(item, change))
  return { videos, k, start, like }
}
