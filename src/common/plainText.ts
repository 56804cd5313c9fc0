/** The words of an HTML text, on one line. HTML from outside is safe here: parsing it loads and runs nothing. */
export function plainText(html: string | null | undefined) {
  const { body } = new DOMParser().parseFromString(html ?? '', 'text/html')
  for (const hidden of body.querySelectorAll('script, style')) hidden.remove()
  return body.textContent.replace(/\s+/g, ' ').trim()
}
