// @vitest-environment node
import { generateKeyPairSync } from 'node:crypto'
import { expect, test } from 'vitest'
import { doubtsOf, faultsOf, identityOf } from './parkSettings.mjs'

const keyOf = (namedCurve: string) =>
  generateKeyPairSync('ec', { namedCurve }).publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
const key = keyOf('P-256')
const api = 'https://park.example.com/customer'
const isForPhones = true

test.each<[name: string, value: string, isWrong: boolean, about?: { isForPhones: boolean }]>([
  ['VITE_API_BASE_URL', api, false, { isForPhones }],
  ['VITE_API_BASE_URL', 'park.example.com/customer', true],
  ['VITE_API_BASE_URL', '/customer', false],
  ['VITE_API_BASE_URL', '/customer', true, { isForPhones }],
  ['VITE_LOCAL_BACKEND', '192.168.1.20:5173', true, { isForPhones }],
  ['VITE_MAP_TILES', 'https://tiles.example.com/{z}/{x}/{y}.png', false],
  ['VITE_CANTEEN_SITE_URL', '', false],
  ['VITE_UPDATE_KEY', key, false],
  ['VITE_UPDATE_KEY', key.slice(0, 64), true],
  ['VITE_UPDATE_KEY', keyOf('P-384'), true],
  ['VITE_APP_ID', 'cn.yungu.park2', false],
  ['VITE_APP_ID', 'cn.yungu.my-park', true],
  ['VITE_APP_ID', 'yungu', true],
  ['VITE_APP_ID', 'cn.new.park', true],
  ['VITE_APP_ID', 'cn.yun_gu.park', true],
])('%s=%s stops the build: %s', (name, value, isWrong, about) => {
  expect(faultsOf({ [name]: value }, about)).toEqual(isWrong ? [expect.stringContaining(name)] : [])
})

test('a park hears of what it may have forgotten or misspelt', () => {
  const settings = {
    VITE_API_BASE_URL: api,
    VITE_DEFAULT_AREA_CODE: '1',
    VITE_UPDATE_KEY: key,
    VITE_APP_ID: 'cn.yungu',
  }
  expect(doubtsOf(settings)).toEqual([])
  const doubtful = {
    VITE_API_BASE_URL: 'http://park.example.com',
    VITE_OPERATR_NAME: '云谷',
    VITE_USES_POSITION: 'yes',
  }
  expect(doubtsOf(doubtful).map(text => text.split(/[ =]/)[0])).toEqual([
    'VITE_OPERATR_NAME',
    'VITE_USES_POSITION',
    'http://park.example.com',
    'VITE_DEFAULT_AREA_CODE',
    'VITE_APP_ID',
    'VITE_UPDATE_KEY',
  ])
})

test('the projects get the app’s own ID where the park has set none', () => {
  expect(identityOf({ VITE_APP_NAME: '云谷' })).toEqual({ VITE_APP_ID: 'cn.kestrine.plus', VITE_APP_NAME: '云谷' })
})
