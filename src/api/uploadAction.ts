import { uploadForm } from '@/platform/upload'
import {
  endedLogin,
  isFormerUser,
  isLoginOver,
  lostService,
  markTold,
  requestContext,
  type ApiResponse,
} from '@/util/request'

export interface StoredRecord {
  /** Path below the file base address, without a leading "/". */
  normalUrl: string
  /** Extension of the stored file. */
  suffix: string
  thumbUrl?: string
}

export type UploadResult = ApiResponse<StoredRecord>

/**
 * How many more uploads can start now. Only two run at once: more would share a slow line until none of them arrives.
 */
let free = 2
const waiting: (() => void)[] = []

async function inTurn<Result>(send: () => Promise<Result>) {
  if (free) free -= 1
  else await new Promise<void>(next => waiting.push(next))
  try {
    return await send()
  } finally {
    const next = waiting.shift()
    if (next) next()
    else free += 1
  }
}

/**
 * A file name with an extension, by which many backends judge a file, though photos and videos come without one. It is
 * plain ASCII, since Android writes only the low byte of each character; the real name is sent as a field.
 */
function partName(given: string, { type }: Blob) {
  const name = given.replace(/[^\w.-]/g, '_')
  if (/\.\w+$/.test(name)) return name
  const format = /^(?:image|video)\/(\w+)/.exec(type)?.[1] ?? name
  return `file.${format === 'quicktime' ? 'mov' : format}`
}

/**
 * Stores a local file, given by any address that `fetch` can read. Resolves with whatever the server answers: only code
 * 200 with a `normalUrl` means stored. Rejects if the login has expired; the user has then been told already.
 */
export async function uploadAction(
  filePath: string,
  formData: Record<string, string | number> = {},
  name = 'file',
  path = '/userapi/file/uploadFile',
  signal?: AbortSignal,
): Promise<UploadResult> {
  const app = requestContext()
  const { token, md5UserId, areaid, tenantid } = app.session()
  const headers = {
    deviceid: app.device().deviceType,
    'x-http-app': '3',
    'Access-Control-Allow-Origin': '*',
    token,
    userId: md5UserId,
    areaid,
    tenantid,
  }

  const form = new FormData()
  for (const [field, value] of Object.entries(formData)) form.append(field, String(value))
  const file = await (await fetch(filePath)).blob()
  const fileName = partName(String(formData.originalFilename ?? name), file)
  form.append(name, new File([file], fileName, { type: file.type }))

  const { status, text } = await inTurn(() => {
    if (signal?.aborted) throw new DOMException('nobody waits for it', 'AbortError')
    return uploadForm({ url: `${app.apiBaseUrl()}${path}`, headers, form, signal })
  })
  const answer = status === 401 ? { code: 401 } : JSON.parse(text)
  const result: UploadResult = { ...answer, code: Number(answer.code) }
  const isOver = result.code === 401 && (await isLoginOver(token, 401, path))
  if (isOver || isFormerUser({ token, md5UserId })) throw endedLogin()
  if (result.code === 401) {
    // Tell this here: forms only say that a file was not stored, and the user would not learn to sign in again.
    app.toast(result.msg || lostService)
    markTold(result)
  }
  return result
}
