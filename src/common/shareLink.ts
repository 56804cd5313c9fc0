import { shareCard } from '@/platform'

/** Shares a link as a card with the app's logo. */
export const shareLink = (title: string | null | undefined, link: string, summary = '动态分享') =>
  shareCard({ title: title ?? '', summary, picture: './static/logo.png', link })
