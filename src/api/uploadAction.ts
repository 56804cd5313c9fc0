import { timeoutSignal } from '@/platform/network'
import { expireLogin, requestContext, type ApiResponse } from '@/util/request'

export interface StoredRecord {
  /** Path below the file base address, without a leading "/". */
  normalUrl: string
  /** Extension of the stored file. */
  suffix: string
  thumbUrl?: string
}

export type UploadResult = ApiResponse<StoredRecord>

const timeout = 60_000

/**
 * Many a backend goes by the extension, which photos and videos come without. Plain, since Android writes only the low
 * byte of each character into the part's header; the field carries the real name.
 */
function partName(given: string, { type }: Blob) {
  const name = given.replace(/[^\w.-]/g, '_')
  if (/\.\w+$/.test(name)) return name
  const format = /^(?:image|video)\/(\w+)/.exec(type)?.[1] ?? name
  return `file.${format === 'quicktime' ? 'mov' : format}`
}

/**
 * Stores a local file, given by any address that `fetch` can read. Resolves with whatever the server answers:
 * only code 200 with a `normalUrl` means stored.
 */
export async function uploadAction(
  filePath: string,
  formData: Record<string, string | number> = {},
  name = 'file',
  path = '/userapi/file/uploadFile',
): Promise<UploadResult> {
  const app = requestContext()
  const { token, md5UserId, areaid, tenantid } = app.session()

  const form = new FormData()
  for (const [field, value] of Object.entries(formData)) form.append(field, String(value))
  const file = await (await fetch(filePath)).blob()
  const fileName = partName(String(formData.originalFilename ?? name), file)
  form.append(name, new File([file], fileName, { type: file.type }))

  const response = await fetch(`${app.apiBaseUrl()}${path}`, {
    method: 'POST',
    headers: {
      deviceid: app.device().deviceType,
      'x-http-app': '3',
      'Access-Control-Allow-Origin': '*',
      token,
      userId: md5UserId,
      areaid,
      tenantid,
    },
    body: form,
    signal: timeoutSignal(timeout),
  })
  const result: UploadResult = await response.json()
  if (result.code === 401) expireLogin(token)
  return result
}
