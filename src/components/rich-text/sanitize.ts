import DOMPurify from 'dompurify'

/** Without `class`, `id` and `style` elements, server text cannot reach beyond its own place on the page. */
export const sanitize = (html: string) =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'dialog'],
    FORBID_ATTR: ['class', 'id', 'name', 'popover', 'popovertarget'],
  })
