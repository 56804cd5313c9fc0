/*
 * Shares a link as a card with fixed summary and picture; a missing title becomes empty text.
 */
import { shareCard } from '@/platform'

export const shareService = (title: string | null | undefined, link: string) =>
  shareCard({ title: title ?? '', summary: '动态分享', picture: './static/logo.png', link })
