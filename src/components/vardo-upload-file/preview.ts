import { tellUser, userConfirms } from '@/common/modal'
import {
  downloadFile,
  openDocument,
  openOutside,
  previewPictures,
  runStep,
  stayingHere,
  toast,
  webAddress,
} from '@/platform'
import { useAppStore } from '@/store'
import { tileAddress, type Tile } from '../vardo-upload/uploadRun'
import { extensionOf, getFileType } from './fileKind'

const failure = '文件预览失败'

/** A stored path up to its first `?` or `#`: what follows would hide the file's extension. */
const withoutQuery = (path: string) => path.split(/[?#]/)[0]!

/**
 * The file name under which a document is opened: `name` without special characters, but with the extension of `path`,
 * since the phone chooses the app by it.
 */
function nameToOpen(name: string, path: string) {
  const title = name
    .split(/[\\/]/)
    .at(-1)!
    .replace(/\.[^.]*$/, '')
  const plain = title.replace(/[^\p{L}\p{N}]+/gu, '-').slice(0, 60)
  return `${plain || 'document'}.${extensionOf(path)}`
}

/**
 * Whether a file is neither on this phone (`blob:`) nor on the park's file server: a record can hold any web address.
 */
const isForeign = (address: string) =>
  !address.startsWith('blob:') && webAddress(address)?.host !== webAddress(useAppStore().gainBaseUrl)?.host

/**
 * Opens a picture or a document that the uploader shows. For any other kind of file, a dialog only shows the address. A
 * file on any server but the park's opens in the browser, if the user agrees.
 */
export async function preview(tile: Tile) {
  const address = tileAddress(tile)
  if (isForeign(address)) {
    const isMeant = await userConfirms({ title: '用浏览器打开外部文件？', content: address })
    return isMeant && openOutside(address)
  }
  const path = tile.stored ? withoutQuery(tile.stored.url) : tile.name || tile.url
  const kind = getFileType(path)
  if (kind !== 'image' && kind !== 'office') return tellUser(tile.url)
  // The address is empty until the base address of the park's file server is known.
  if (!address) return toast(failure)
  if (kind === 'image') return previewPictures([address])
  const isStillHere = stayingHere()
  try {
    const file = address.startsWith('blob:') ? address : await runStep(() => downloadFile(address), '加载中')
    if (isStillHere()) await openDocument(file, nameToOpen(tile.name ?? '', path))
  } catch (error) {
    console.warn('document did not open', error)
    if (isStillHere()) toast(failure)
  }
}
