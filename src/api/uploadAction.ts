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
  // Android writes only the low byte of each character into the part's header; the field carries the real name.
  const partName = String(formData.originalFilename ?? name).replace(/[^\w.-]/g, '_')
  form.append(name, new File([file], partName, { type: file.type }))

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
