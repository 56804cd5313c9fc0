import { shareCard } from '@/platform'

/** Lets the user share a link. The share sheet shows the app's logo beside it. */
export const shareLink = (title: string | null | undefined, link: string, summary = '动态分享') =>
  shareCard({ title: title ?? '', summary, picture: './static/logo.png', link })
