import { DeviceError } from './errors'
import { shell } from './shell'

export interface Upload {
  url: string
  headers: Record<string, string>
  form: FormData
  signal?: AbortSignal
}

/** The server's answer, whatever its status; `text` is its body. */
export interface UploadAnswer {
  status: number
  text: string
}

/**
 * Milliseconds without progress, after which an upload fails. The whole upload has no limit: a photo on a slow line may
 * take long.
 */
const silenceLimit = 60_000

/** Uses `XMLHttpRequest`, since `fetch` does not report the progress of an upload. */
function uploadInBrowser({ url, headers, form, signal }: Upload): Promise<UploadAnswer> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    let timer: ReturnType<typeof setTimeout>
    const giveUp = (reason: string) => {
      reject(new DeviceError('failed', reason))
      request.abort()
    }
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(giveUp, silenceLimit, 'nothing moved')
    }
    request.upload.addEventListener('progress', wait)
    request.addEventListener('progress', wait)
    request.addEventListener('load', () => resolve({ status: request.status, text: request.responseText }))
    request.addEventListener('error', () => giveUp('no connection'))
    request.addEventListener('loadend', () => clearTimeout(timer))
    signal?.addEventListener('abort', () => giveUp('nobody waits for it'))
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    wait()
    request.send(form)
  })
}

/**
 * Sends a form with a file. Rejects only if no answer comes: without a connection, after a minute in which nothing
 * moved, or in a browser when `signal` is aborted.
 */
export async function uploadForm(upload: Upload): Promise<UploadAnswer> {
  if (!shell()) return uploadInBrowser(upload)
  return (await import('./phoneFiles')).uploadFromPhone(upload, silenceLimit)
}
