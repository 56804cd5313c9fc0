import { readFile } from './files'

/** Answers with a stored file, or with the part of it that a video player requests. */
export function sendFile(path: string, range = ''): Response {
  const file = readFile(path)
  if (!file) return new Response('', { status: 404 })
  const { type, bytes } = file
  const headers = new Headers({
    'content-type': type,
    'accept-ranges': 'bytes',
    'x-content-type-options': 'nosniff',
    // Forbid scripts: an uploaded web page has the same origin as the app, and could otherwise read what the app
    // stores.
    'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
  })
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? []
  if (from === undefined || Number(from) >= bytes.length) return new Response(bytes, { headers })
  const end = Math.min(to ? Number(to) : Infinity, bytes.length - 1)
  headers.set('content-range', `bytes ${from}-${end}/${bytes.length}`)
  return new Response(bytes.slice(Number(from), end + 1), { status: 206, headers })
}
