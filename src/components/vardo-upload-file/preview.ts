import { tellUser, userConfirms } from '@/common/modal'
import { openDocument, openOutside, previewPictures, toast, webAddress } from '@/platform'
import { useAppStore } from '@/store'
import { tileAddress, type Tile } from '../vardo-upload/uploadRun'
import { extensionOf, getFileType } from './fileKind'

/** A stored path may carry a query, which says nothing about the file. */
const withoutQuery = (path: string) => path.split(/[?#]/)[0]!

/** A phone chooses by the ending with what it opens a file: that is the file's own, whatever its name says. */
function nameToOpen(name: string, path: string) {
  const title = name
    .split(/[\\/]/)
    .at(-1)!
    .replace(/\.[^.]*$/, '')
  const plain = title.replace(/[^\p{L}\p{N}]+/gu, '-').slice(0, 60)
  return `${plain || 'document'}.${extensionOf(path)}`
}

/** A record may name any address, also as a file of the park. Picked files are the user's own. */
const isForeign = (address: string) =>
  !address.startsWith('blob:') && webAddress(address)?.host !== webAddress(useAppStore().gainBaseUrl)?.host

/** Opens a file of the list in the way that its own ending, not its name, asks for. */
export async function preview(tile: Tile) {
  const address = tileAddress(tile)
  if (isForeign(address)) {
    const isMeant = await userConfirms({ title: '用浏览器打开外部文件？', content: address })
    return isMeant && openOutside(address)
  }
  const path = tile.stored ? withoutQuery(tile.stored.url) : tile.name || tile.url
  const kind = getFileType(path)
  if (kind === 'image') return previewPictures([address])
  if (kind !== 'office') return tellUser(tile.url)
  try {
    await openDocument(address, nameToOpen(tile.name ?? '', path))
  } catch (error) {
    console.warn('document did not open', error)
    toast('文件预览失败')
  }
}
