/*
 * Types two messages, each of which carries a whole post.
 */
import type { CirclePost } from '@/api/circle'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2-moment-comment': CirclePost
    'channel2-moment-report': CirclePost
  }
}
