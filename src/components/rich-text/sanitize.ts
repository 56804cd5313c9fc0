import DOMPurify from 'dompurify'

/** Authors choose colours for white paper: on a dark panel letters grow lighter, and grounds of their own go. */
DOMPurify.addHook('afterSanitizeAttributes', element => {
  if (!(element instanceof HTMLElement)) return
  const color = element.style.color || element.getAttribute('color')
  const ground = element.style.backgroundColor || element.getAttribute('bgcolor')
  if (color) element.style.color = `color-mix(in srgb-linear, #fff var(--lift), ${color})`
  if (ground) element.style.backgroundColor = `var(--own-ground, ${ground})`
  if (element.tagName === 'IMG') element.setAttribute('loading', 'lazy')
})

/** Without `class`, `id` and `style` elements, server text cannot reach beyond its own place on the page. */
export const sanitize = (html: string) =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'dialog'],
    FORBID_ATTR: ['class', 'id', 'name', 'popover', 'popovertarget'],
  })
