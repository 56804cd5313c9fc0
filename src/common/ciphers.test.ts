import { expect, it } from 'vitest'
import { encryptBase64, encryptDES, encryptMD5, threeDES } from './ciphers'

it('makes MD5 digests', () => {
  expect(encryptMD5('')).toBe('d41d8cd98f00b204e9800998ecf8427e')
  expect(encryptMD5('message digest')).toBe('f96b697d7cb7938d525a2f31aaf161d0')
  expect(encryptMD5('中')).toBe('aed1dfbc31703955e64806b799b67645')
})

// OpenSSL has made the expected texts. Each text to encrypt has 8 bytes, which fill a block of the cipher: a whole
// block of padding then follows.
it.each([
  ['Now is t', '9a8836c3209081ed08bb5db6b37c06d7', 'dc56x+lfpComVospTDQSVw=='],
  ['停车#1', '1fe62f28bf9ddb6b08bb5db6b37c06d7', 'r0qHqbDXe9QmVospTDQSVw=='],
])('encrypts %j', (text, des, tripleDes) => {
  expect(encryptDES(text, '0123456789abcdef')).toBe(des)
  expect(encryptDES(text, '01234567')).toBe(des)
  expect(threeDES(text, 'ABCDEFGHIJKLMNOPQRSTUV')).toBe(tripleDes)
})

it('fills a short key up with zeros', () => {
  expect(encryptDES('Now is t', 'abc')).toBe(encryptDES('Now is t', 'abc\0\0\0\0\0'))
})

it('gives no value for an empty text', () => {
  expect([encryptDES('', 'key'), threeDES('', 'key'), encryptBase64('')]).toEqual([undefined, undefined, undefined])
  expect(encryptBase64('停车')).toBe('5YGc6L2m')
})
