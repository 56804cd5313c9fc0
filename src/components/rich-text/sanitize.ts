import DOMPurify from 'dompurify'
import { channelsOf, seenOn } from '@/store'

/**
 * A canvas that serves to convert colours: `fillStyle` returns `red` or `hsl(…)` as `#rrggbb`, and a half-transparent
 * colour as `rgba(…)`.
 */
const paper = document.createElement('canvas').getContext('2d')

/**
 * Returns a text colour that is readable on light and dark cards. On light cards, it is the author's colour, mixed with
 * white if it is half-transparent. On dark cards, where `--lift` is 1, 45 % of white light is mixed in.
 */
function readableLetters(color: string) {
  if (!paper) return color
  paper.fillStyle = 'transparent'
  const unknown = paper.fillStyle
  paper.fillStyle = color
  if (paper.fillStyle === unknown) return color
  const channels = channelsOf(seenOn(paper.fillStyle, '#FFFFFF')).split(' ').map(Number)
  const lifted = channels.map(value => {
    const more = 255 * (0.45 + 0.55 * (value / 255) ** 2.2) ** (1 / 2.2) - value
    return `calc(${value} + ${Math.round(more)} * var(--lift))`
  })
  return `rgb(${lifted.join()})`
}

/** Authors choose colours for white paper: on dark cards text colours are lightened and background colours dropped. */
DOMPurify.addHook('afterSanitizeAttributes', element => {
  if (!(element instanceof HTMLElement)) return
  const color = element.style.color || element.getAttribute('color')
  const ground = element.style.backgroundColor || element.getAttribute('bgcolor')
  if (color) element.style.color = readableLetters(color)
  if (ground) element.style.backgroundColor = `var(--own-ground, ${ground})`
  // Load only pictures with a fixed size lazily: others would grow on arrival, and push away what the user scrolls to.
  const isSized = ['width', 'height'].every(side => /^\d+$/.test(element.getAttribute(side) ?? ''))
  if (element.tagName === 'IMG' && isSized) element.setAttribute('loading', 'lazy')
})

/** Cleans HTML from the server. Without `<style>`, classes and ids, the HTML cannot change the rest of the page. */
export const sanitize = (html: string) =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'dialog'],
    FORBID_ATTR: ['class', 'id', 'name', 'popover', 'popovertarget'],
  })
