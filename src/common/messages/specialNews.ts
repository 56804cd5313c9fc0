import type { NewsRelease } from '@/api/newsRelease'

declare module '@/platform/messages' {
  interface PageMessages {
    /** The video to begin with; an empty record begins with the newest. */
    'channel2_video-player': Partial<NewsRelease>
    'channel2_special-news_detail': NewsRelease
  }
}
