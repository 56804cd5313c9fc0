/** Shows pictures over the whole screen; a tap or the back key closes them. */
export async function previewPictures(urls: string[], start = 0) {
  const images = urls.filter(Boolean)
  if (!images.length) return
  const [{ showImagePreview }] = await Promise.all([
    import('vant/es/image-preview'),
    import('vant/es/image-preview/style'),
  ])
  showImagePreview({ images, startPosition: Math.min(start, images.length - 1), closeable: true })
}
