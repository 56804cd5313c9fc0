/** How long a picture may hold up the cards after it. */
const patience = 3000

export interface PictureSize {
  isBroken: boolean
  /** For the style of the same name; a picture that is late gets a usual shape and appears in it. */
  aspectRatio: string
}

/** Always settles: with the shape of the loaded picture, as broken, or after a while without either. */
export function measurePicture(address: string) {
  return new Promise<PictureSize>(resolve => {
    const image = new Image()
    const late = setTimeout(() => resolve({ isBroken: false, aspectRatio: '4 / 3' }), patience)
    const settle = (isBroken: boolean) => () => {
      clearTimeout(late)
      const { naturalWidth, naturalHeight } = image
      resolve({ isBroken, aspectRatio: naturalHeight ? `${naturalWidth} / ${naturalHeight}` : '4 / 3' })
    }
    image.onload = settle(false)
    image.onerror = settle(true)
    image.src = address
  })
}
