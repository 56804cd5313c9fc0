import { computed, inject, onBeforeUnmount, ref, watch } from 'vue'
import type { StoredRecord, UploadResult } from '@/api/uploadAction'
import { fileAddress } from '@/common/fileAddress'
import { storedFiles, type StoredFile } from '@/common/files'
import { doWithout, releaseFile } from '@/platform'
import { isRefusal } from '@/util/request'
import { uploaderKey } from '../submit-form/uploaders'

/** A file that the backend has stored: one that the form's record already held, or one that was just uploaded. */
export interface UploadedFile extends StoredFile {
  normalUrl?: string
  fileType?: string
  /** A list with one text: the last part of the address that the file had on the phone. */
  aliasArr?: string[]
}

export interface UploadBatchResult {
  /** The stored files, in the order of their tiles. Files that failed are missing. */
  dbFileList: UploadedFile[]
  /** 1 for pictures, 2 for a video; missing for documents. */
  audioType?: 1 | 2
}

export interface Tile {
  id: number
  /** The address of a file picked on this phone, or the path of a file that the record holds. */
  url: string
  name?: string
  size?: number
  fileType: string
  poster?: string
  status: 'success' | 'uploading' | 'failed'
  message: '' | '上传中' | '上传失败'
  /** The file as the backend holds it, from the record or the last upload; missing until a picked file is stored. */
  stored?: UploadedFile
}

/**
 * Thrown if some of the picked files were not stored. If the backend has refused one of them, its refusal is thrown
 * instead.
 */
class UploadFailure extends Error {
  constructor(readonly failed: number) {
    super('图片上传失败，请稍后重试')
    this.name = 'UploadFailure'
  }
}

interface Options {
  /** Sends one file. `signal` is aborted when the uploader is removed from the page. */
  send: (tile: Tile, signal: AbortSignal) => Promise<UploadResult>
  describe: (record: StoredRecord, tile: Tile) => UploadedFile
  /** Called with the stored files at the end of every run, before `run` resolves. */
  finished: (files: UploadedFile[]) => void
  /**
   * Called with the files that the record is to hold: when `upload` has stored all new ones, and after a stored one was
   * removed.
   */
  write: (files: UploadedFile[]) => void
  /** For a file that comes from the record: returns the `fileType` of its tile. Default: the file's `type`. */
  kindOf?: (file: UploadedFile) => string
}

let lastId = 0

const isLocal = ({ url, stored }: Tile) => url !== stored?.url
const forget = (tile: Tile) => {
  if (isLocal(tile)) releaseFile(tile.url)
}

export const tileAddress = (tile: Tile) => (isLocal(tile) ? tile.url : fileAddress(tile.url))

/** The files of one uploader: those that the record holds, and those that the user has picked. */
export function useUploadRun({ send, describe, finished, write, kindOf = ({ type }) => type ?? '' }: Options) {
  const tiles = ref<Tile[]>([])
  const running = ref<Promise<UploadedFile[]>>()
  /** The number of files that the user has chosen and that are still being read. */
  const awaited = ref(0)
  const isBusy = computed(() => running.value !== undefined)
  const storedNow = () => tiles.value.flatMap(({ stored }) => stored ?? [])

  const allRead = () =>
    new Promise<void>(resolve => {
      watch(awaited, () => resolve(), { once: true })
    })

  const gone = new AbortController()
  /** The backend's refusal of a file in the last run, if there was one. */
  let refusal: UploadResult | undefined

  async function store(tile: Tile) {
    Object.assign(tile, { status: 'uploading', message: '上传中' })
    const answer = await send(tile, gone.signal).catch((error: unknown) => {
      doWithout(error)
      return isRefusal(error) ? (error as UploadResult) : undefined
    })
    const record = answer?.data
    if (record?.normalUrl) Object.assign(tile, { status: 'success', message: '', stored: describe(record, tile) })
    else Object.assign(tile, { status: 'failed', message: '上传失败' })
    if (answer && ![0, 200].includes(answer.code)) refusal = answer
  }

  async function storePicked() {
    if (awaited.value) await allRead()
    refusal = undefined
    await Promise.all(tiles.value.filter(({ stored }) => !stored).map(store))
    const files = storedNow()
    finished(files)
    return files
  }

  /** Sends every picked file that is not stored yet. Never rejects: files that failed are missing in the result. */
  function run() {
    running.value ??= storePicked().finally(() => {
      running.value = undefined
    })
    return running.value
  }

  /**
   * Stores the picked files, then calls `write`. Rejects if a file was not stored. If all files come from the record,
   * `write` is not called, since it could change the format in which the record lists them.
   */
  async function upload() {
    const files = await run()
    const failed = tiles.value.length - files.length
    if (failed) throw refusal ?? new UploadFailure(failed)
    if (!files.length || tiles.value.some(isLocal)) write(files)
  }

  function add(files: Pick<Tile, 'url' | 'name' | 'size' | 'fileType' | 'poster'>[]) {
    tiles.value.push(...files.map((file): Tile => ({ ...file, id: ++lastId, status: 'success', message: '' })))
  }

  /** Returns whether the file was removed. While files are being sent, none can be. */
  function remove(index: number) {
    if (isBusy.value) return false
    const [tile] = tiles.value.splice(index, 1)
    if (!tile) return false
    forget(tile)
    if (tile.stored) write(storedNow())
    return true
  }

  /**
   * Shows the files that a record holds, followed by the picked files that are not stored yet. If `value` holds no
   * files, for instance because the form was emptied, the picked files are removed, too.
   */
  function showStored(value: unknown) {
    const held = storedFiles(value).map((stored): Tile => ({
      id: ++lastId,
      url: stored.url,
      name: stored.name,
      fileType: kindOf(stored),
      status: 'success',
      message: '',
      stored,
    }))
    const kept = held.length ? tiles.value.filter(({ stored }) => !stored) : []
    tiles.value.filter(tile => !kept.includes(tile)).forEach(forget)
    tiles.value = [...held, ...kept]
  }

  const uploaders = inject(uploaderKey, undefined)
  const uploader = { upload }
  uploaders?.add(uploader)
  onBeforeUnmount(() => {
    uploaders?.delete(uploader)
    gone.abort()
    tiles.value.forEach(forget)
  })

  return { tiles, awaited, isBusy, run, upload, add, remove, showStored }
}
