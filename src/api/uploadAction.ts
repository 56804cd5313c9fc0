import { uploadForm } from '@/platform/upload'
import { checkLogin, lostService, markTold, requestContext, type ApiResponse } from '@/util/request'

export interface StoredRecord {
  /** The path of the stored file on the file server, without a leading "/". */
  normalUrl: string
  /** Extension of the stored file without a dot, such as "png". */
  suffix: string
  thumbUrl?: string
}

export type UploadResult = ApiResponse<StoredRecord>

/**
 * How many more uploads can start now. Only two run at the same time: on a slow line, more would slow each other down
 * until all of them fail.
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
 * The name under which the file is sent. It always has an extension, since many backends tell the type of a file by it.
 * It is plain ASCII, since the Android app would send other characters garbled.
 */
function partName(given: string, { type }: Blob) {
  const name = given.replace(/[^\w.-]/g, '_')
  if (/\.\w+$/.test(name)) return name
  const format = /^(?:image|video)\/(\w+)/.exec(type)?.[1] ?? name
  return `file.${format === 'quicktime' ? 'mov' : format}`
}

/**
 * Uploads the file at a local address that `fetch` can read. Resolves even if the server refuses the file: it is stored
 * only if the answer's `data` has a `normalUrl`. Rejects if no valid answer comes, or if the login is over.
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
  const checkAnswer = (fault?: 401) => checkLogin({ token, md5UserId }, fault, path)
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
  }).catch(async (failure: unknown) => {
    // If somebody else signs in, the former user's pages close, which aborts their uploads: reject as for a late answer
    // to the former user, of which no notice is shown.
    await checkAnswer()
    throw failure
  })
  const answer = status === 401 ? { code: 401 } : JSON.parse(text)
  const result: UploadResult = { ...answer, code: Number(answer.code) }
  await checkAnswer(result.code === 401 ? 401 : undefined)
  if (result.code === 401) {
    // This 401 has not ended the login: the server only refuses the upload. Show why here, since forms only say that a
    // file was not stored.
    app.toast(result.msg || lostService)
    markTold(result)
  }
  return result
}
