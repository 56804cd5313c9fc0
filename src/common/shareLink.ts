/*
 * Shares a link as a card with the app's logo; a missing title becomes an empty text.
 */
import { shareCard } from '@/platform'

export const shareLink = (title: string | null | undefined, link: string, summary = '动态分享') =>
  shareCard({ title: title ?? '', summary, picture: './static/logo.png', link })
