import { WebView } from '@capacitor/core'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { unzipSync } from 'fflate'
import { DeviceError } from './errors'

// Unpack builds only into this folder: when the iOS app starts, it looks for the installed build nowhere else, and
// exits if it does not find that build.
const folder = 'NoCloud/ionic_built_snapshots'
const directory = Directory.Library

function asBase64(bytes: Uint8Array) {
  const step = 0x8000
  let text = ''
  for (let at = 0; at < bytes.length; at += step) text += String.fromCharCode(...bytes.subarray(at, at + step))
  return btoa(text)
}

/** Deletes all unpacked builds but the one that is running, also those that were unpacked only in part. */
async function removeUnused() {
  const running = (await WebView.getServerBasePath()).path.split('/').filter(Boolean).at(-1)
  const { files } = await Filesystem.readdir({ path: folder, directory }).catch(() => ({ files: [] }))
  const unused = files.filter(({ name }) => name !== running)
  await Promise.allSettled(
    unused.map(({ name }) => Filesystem.rmdir({ path: `${folder}/${name}`, directory, recursive: true })),
  )
}

/**
 * Unpacks a build of the app's pages (a ZIP with index.html at its root), and reloads the app with that build. Later
 * starts of the app use it, too.
 */
export async function installWebBundle(pack: Blob) {
  const files = unzipSync(new Uint8Array(await pack.arrayBuffer()))
  const names = Object.keys(files).filter(name => !name.endsWith('/'))
  const leavesFolder = names.some(name => name.startsWith('/') || name.split(/[\\/]/).includes('..'))
  if (leavesFolder || !files['index.html']) throw new DeviceError('failed', 'not a package of this app')

  await removeUnused()
  const target = `${folder}/${Date.now()}`
  for (const name of names) {
    const data = asBase64(files[name])
    await Filesystem.writeFile({ path: `${target}/${name}`, directory, data, recursive: true })
  }
  const { uri } = await Filesystem.getUri({ path: target, directory })
  const unpacked = decodeURIComponent(new URL(uri).pathname)
  // Make both calls at once: the first reloads the app, which could end this code before a later call. The second makes
  // later starts of the app use the new build, too.
  await Promise.all([WebView.setServerBasePath({ path: unpacked }), WebView.persistServerBasePath()])
}
