import { ask, type Card } from './asking'
import { copyText } from './controls'
import { succeeds } from './errors'
import { shell } from './shell'
import { toast } from './toast'

/**
 * Opens the system's menu for sharing, or copies the card's link if there is no such menu. Without `to`, a sheet first
 * asks whether to share to a chat or to the timeline: both open the same menu.
 */
export async function shareCard(card: Card, to?: 'chat' | 'timeline'): Promise<boolean> {
  const { title, summary, link } = card
  return succeeds(async () => {
    if (!to) await ask('share', card)
    if (shell()) {
      await (await import('@capacitor/share')).Share.share({ title, text: summary, url: link })
    } else if (navigator.share) {
      await navigator.share({ title, text: summary, url: link })
    } else if (await copyText(link)) {
      toast('链接已复制，去微信粘贴给好友吧')
    } else {
      toast('复制失败')
    }
  })
}
