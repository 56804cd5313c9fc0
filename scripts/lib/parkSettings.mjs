import { createPublicKey } from 'node:crypto'
import { readFileSync } from 'node:fs'

const source = readFileSync(new URL('../../src/settings.ts', import.meta.url), 'utf8')
/**
 * Every setting that the app reads, with its default value. If `settings.ts` does not give the default as plain text,
 * the value here is undefined.
 */
const known = Object.fromEntries(
  [...source.matchAll(/env\.(VITE_\w+)(?: (?:\?\?|\|\|) '(.*?)')?/g)].map(([, name, standIn]) => [name, standIn]),
)

/**
 * The app's ID and name, which `npm run phone` writes into the Android and iOS projects. What the park has not set gets
 * its default value.
 */
export const identityOf = settings => ({
  VITE_APP_ID: settings.VITE_APP_ID || known.VITE_APP_ID,
  VITE_APP_NAME: settings.VITE_APP_NAME || known.VITE_APP_NAME,
})

/** Words that no part of an app ID may be, since Android turns the ID into the name of a Java package. */
const reserved =
  'abstract assert boolean break byte case catch char class const continue default do double else enum extends false final finally float for goto if implements import instanceof int interface long native new null package private protected public return short static strictfp super switch synchronized this throw throws transient true try void volatile while'.split(
    ' ',
  )
/**
 * True if Android and iOS both accept the text as an app ID. Underscores are refused, since iOS does not allow them.
 */
const isAppId = text =>
  /^[a-z][a-z\d]*(\.[a-z][a-z\d]*)+$/i.test(text) && !text.split('.').some(part => reserved.includes(part))

const isAddress = name => /_(URL|SERVICE|SERVER|TILES|BACKEND)$/.test(name)

/**
 * True if the app can verify the signature of an update with this key. Decode the key by `atob`, as the app does:
 * `Buffer.from` would also accept texts that `atob` refuses.
 */
function isUpdateKey(text) {
  try {
    const key = createPublicKey({ key: Buffer.from(atob(text), 'latin1'), format: 'der', type: 'spki' })
    return key.asymmetricKeyDetails.namedCurve === 'prime256v1'
  } catch {
    return false
  }
}

/** Settings that need a certain form: how to check a value, and what to say if it fails. */
const forms = {
  VITE_UPDATE_KEY: [isUpdateKey, 'cannot be read: it must be the one long line that was printed when the key was made'],
  VITE_APP_ID: [
    isAppId,
    'is no app ID: it must look like cn.example.park, of letters and digits alone, and without words such as "new"',
  ],
  VITE_CUSTOMER_NUMBER: [text => /^\d{6}$/.test(text), 'must have six digits'],
  VITE_PLATE_PREFIX: [text => /^\p{Script=Han}[A-Z\d]*$/u.test(text), 'is no beginning of a plate, such as 粤B'],
  VITE_CONTACT_MAIL: [text => /^[^\s@]+@[^\s@]+$/.test(text), 'must be one mail address'],
  VITE_MAP_TILES: [text => /(?=.*\{z\})(?=.*\{x\}).*\{-?y\}/.test(text), 'must hold {z}, {x} and {y}'],
}

const publicHalf = key => createPublicKey(key).export({ type: 'spki', format: 'der' }).toString('base64')

/**
 * A sentence for each setting whose value cannot be right. If there is any, the app is not built. `signer` is the
 * private key that signs updates.
 */
export function faultsOf(settings, { isForPhones = false, signer } = {}) {
  const start = isForPhones ? /^https?:\/\/./i : /^(\/|https?:\/\/.)/i
  const starts = isForPhones ? 'https://' : 'https:// or /'
  const given = Object.entries(settings).filter(([name, value]) => value && name in known)
  const { VITE_UPDATE_KEY } = settings
  return [
    ...given
      .filter(([name, value]) => isAddress(name) && !start.test(value))
      .map(([name, value]) => `${name}=${value} is no address that the app can use: it must begin with ${starts}`),
    ...given
      .filter(([name, value]) => forms[name]?.[0](value) === false)
      .map(([name, value]) => `${name}=${value} ${forms[name][1]}`),
    ...given
      .filter(([, value]) => value !== value.trim())
      .map(([name, value]) => `${name}="${value}" has a blank at its beginning or end`),
    ...(signer && VITE_UPDATE_KEY && publicHalf(signer) !== VITE_UPDATE_KEY
      ? ['VITE_UPDATE_KEY does not belong to update-key.pem: phones with this version would take no further one']
      : []),
  ]
}

/**
 * A sentence for each setting that the park may have forgotten or misspelt, and for a backend address without https.
 * The sentences are printed after the build, and do not stop it.
 */
export function doubtsOf(settings) {
  const { VITE_API_BASE_URL = '', VITE_USES_POSITION, VITE_DEFAULT_AREA_CODE, VITE_UPDATE_KEY, VITE_APP_ID } = settings
  const doubts = Object.keys(settings)
    .filter(name => !(name in known))
    .map(name => `${name} is no setting of the app: src/settings.ts lists them all.`)
  if (VITE_USES_POSITION && !/^(true|false)$/.test(VITE_USES_POSITION))
    doubts.push(`VITE_USES_POSITION=${VITE_USES_POSITION} counts as false: only true switches it on.`)
  if (!VITE_API_BASE_URL) return doubts

  if (/^http:/i.test(VITE_API_BASE_URL))
    doubts.push(`${VITE_API_BASE_URL} is no https address: whoever shares a network with a user reads along.`)
  if (!VITE_DEFAULT_AREA_CODE)
    doubts.push('VITE_DEFAULT_AREA_CODE is not set: the portal of the park will have empty tabs.')
  // If the backend is given as a path alone, the app is only for browsers, which need no app ID and no updates.
  if (VITE_API_BASE_URL.startsWith('/')) return doubts
  if (!VITE_APP_ID)
    doubts.push(`VITE_APP_ID is not set: the app is ${known.VITE_APP_ID}, and keeps that ID once it is published.`)
  if (!VITE_UPDATE_KEY)
    doubts.push('VITE_UPDATE_KEY is not set: phones with this version take no updates, not even forced ones.')
  return doubts
}
