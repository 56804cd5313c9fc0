/*
 * Checks what `$cache` returns for falsy, expired, damaged and unsaved values, partly by looking
 * into `localStorage` directly, where keys begin with `kestrine:`.
 */
import { expect, test, vi } from 'vitest'
import { $cache, storedValue } from './cache'

test('values come back as stored; falsy and missing ones read as false', () => {
  const record = { list: [1, { deep: null }] }
  $cache.put('record', record)
  $cache.put('zero', 0)
  expect([$cache.get('record'), $cache.get('zero'), $cache.get('missing'), $cache.get('missing', 7)]).toEqual([
    record,
    false,
    false,
    7,
  ])
  expect(storedValue('zero')).toBe(0)
})

test('a value reads as false once it has expired; a new value without an expiry stays', () => {
  vi.useFakeTimers({ now: 1_000_000 })
  $cache.put('code', 'a', '60')
  // Expiry counts whole seconds: stored at second 1000 for 60, the value is still good throughout
  // second 1060 and expired from 1061.
  vi.setSystemTime(1_060_999)
  expect($cache.get('code')).toBe('a')
  vi.setSystemTime(1_061_000)
  expect($cache.get('code')).toBe(false)
  // The clock is still past the old expiry, so 'b' is readable only because `put` removed that
  // expiry.
  $cache.put('code', 'b')
  expect($cache.get('code')).toBe('b')
  vi.useRealTimers()
})

test('a damaged value in the storage reads as false, so that the app can still start', () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  localStorage.setItem('kestrine:USER_INFO', '{broken')
  expect($cache.get('USER_INFO')).toBe(false)
})

test('if the storage is full, the app still uses the new value, and the old value stays stored', () => {
  $cache.put('notes', ['first'])
  const kept = localStorage
  const setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  // Reads still reach the real storage through the prototype; only `setItem` fails.
  vi.stubGlobal('localStorage', Object.create(kept, { setItem: { value: setItem } }))
  $cache.put('notes', ['first', 'second'])
  vi.unstubAllGlobals()
  expect([$cache.get('notes'), kept.getItem('kestrine:notes')]).toEqual([['first', 'second'], '["first"]'])
})
