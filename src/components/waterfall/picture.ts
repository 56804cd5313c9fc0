/** Milliseconds to wait for a picture. Cards are placed in order, so a slow picture holds up all later cards. */
const patience = 3000

export interface PictureSize {
  isBroken: boolean
  /** For CSS `aspect-ratio`. A picture that has not loaded in time gets 4 / 3, and is drawn into that frame later. */
  aspectRatio: string
}

/**
 * Loads a picture to learn its proportions. Never rejects: `isBroken` is true if the picture has failed, but not if it
 * is still loading after `patience`.
 */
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
