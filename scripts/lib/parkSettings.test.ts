// @vitest-environment node
import { generateKeyPairSync } from 'node:crypto'
import { expect, test } from 'vitest'
import { doubtsOf, faultsOf, identityOf } from './parkSettings.mjs'

/**
 * Makes a fresh pair in the forms that `faultsOf` compares: the public half as base64 of its DER
 * bytes, like `VITE_UPDATE_KEY`, and the private half as PEM text. The curve is a parameter since
 * a well-formed key of another curve, such as P-384, must be refused too.
 */
function keysOf(namedCurve: string) {
  const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve })
  return {
    key: publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
    signer: privateKey.export({ type: 'pkcs8', format: 'pem' }),
  }
}
const { key, signer } = keysOf('P-256')
const api = 'https://park.example.com/customer'
const isForPhones = true

// A row without `about` is checked as for browsers, so `/customer` passes there and fails with
// `isForPhones`. The first 64 characters of the key are still valid base64, but give only 48
// bytes, too few for a whole key.
test.each<[name: string, value: string, isWrong: boolean, about?: Parameters<typeof faultsOf>[1]]>([
  ['VITE_API_BASE_URL', api, false, { isForPhones }],
  ['VITE_API_BASE_URL', 'park.example.com/customer', true],
  ['VITE_API_BASE_URL', '/customer', false],
  ['VITE_API_BASE_URL', '/customer', true, { isForPhones }],
  ['VITE_API_BASE_URL', `${api} `, true],
  ['VITE_DEFAULT_AREA_CODE', ' 7412', true],
  ['VITE_LOCAL_BACKEND', '192.168.1.20:5173', true, { isForPhones }],
  ['VITE_MAP_TILES', 'https://tiles.example.com/{z}/{x}/{y}.png', false],
  ['VITE_MAP_TILES', 'https://tiles.example.com/{z}/{x}.png', true],
  ['VITE_CANTEEN_SITE_URL', '', false],
  ['VITE_CUSTOMER_NUMBER', '100200', false],
  ['VITE_CUSTOMER_NUMBER', 'abc', true],
  ['VITE_CUSTOMER_NUMBER', '1002003', true],
  ['VITE_PLATE_PREFIX', '京A', false],
  ['VITE_PLATE_PREFIX', '京a', true],
  ['VITE_CONTACT_MAIL', 'service@park.example.com', false],
  ['VITE_CONTACT_MAIL', 'park.example.com', true],
  ['VITE_UPDATE_KEY', key, false],
  ['VITE_UPDATE_KEY', key.slice(0, 64), true],
  ['VITE_UPDATE_KEY', keysOf('P-384').key, true],
  ['VITE_UPDATE_KEY', key, false, { signer }],
  ['VITE_UPDATE_KEY', key, true, { signer: keysOf('P-256').signer }],
  ['VITE_APP_ID', 'cn.yungu.park2', false],
  ['VITE_APP_ID', 'cn.yungu.my-park', true],
  ['VITE_APP_ID', 'yungu', true],
  ['VITE_APP_ID', 'cn.new.park', true],
  ['VITE_APP_ID', 'cn.yun_gu.park', true],
])('%s=%s stops the build: %s', (name, value, isWrong, about) => {
  // Exactly one sentence is expected, so a wrong value may break one rule only. The address with a
  // blank at its end does: its beginning is right, and just the check for blanks objects.
  expect(faultsOf({ [name]: value }, about)).toEqual(isWrong ? [expect.stringContaining(name)] : [])
})

test('a park is told which settings it may have forgotten or misspelt', () => {
  const settings = {
    VITE_API_BASE_URL: api,
    VITE_DEFAULT_AREA_CODE: '1',
    VITE_UPDATE_KEY: key,
    VITE_APP_ID: 'cn.yungu',
  }
  expect(doubtsOf(settings)).toEqual([])
  // The backend is a full address here, since `doubtsOf` returns early for a path alone and would
  // not reach the last two doubts.
  const doubtful = {
    VITE_API_BASE_URL: 'http://park.example.com',
    VITE_OPERATR_NAME: '云谷',
    VITE_USES_POSITION: 'yes',
  }
  // Cuts each sentence at its first blank or equals sign, so `VITE_USES_POSITION=yes counts as
  // false` leaves `VITE_USES_POSITION`. The order counts as well: unknown names come first.
  expect(doubtsOf(doubtful).map(text => text.split(/[ =]/)[0])).toEqual([
    'VITE_OPERATR_NAME',
    'VITE_USES_POSITION',
    'http://park.example.com',
    'VITE_DEFAULT_AREA_CODE',
    'VITE_APP_ID',
    'VITE_UPDATE_KEY',
  ])
})

test('the Android and iOS projects get the app’s default ID if the park has set none', () => {
  // The expected ID is the default in `src/settings.ts`, so both must change together.
  expect(identityOf({ VITE_APP_NAME: '云谷' })).toEqual({ VITE_APP_ID: 'cn.kestrine.plus', VITE_APP_NAME: '云谷' })
})
