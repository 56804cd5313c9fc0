import { Base64, ECB, Hex, MD5, TripleDES, Utf8, WordArray } from 'crypto-es'

type Text = string | null | undefined

/** The key text's bytes, cut or filled up with zeros to the length that the cipher wants. */
function keyOf(text: string, length: number) {
  const key = Utf8.parse(text).concat(WordArray.create(new Uint8Array(length)))
  key.sigBytes = length
  key.clamp()
  return key
}

const encrypt = (text: string, key: string, keyLength: number) =>
  TripleDES.encrypt(Utf8.parse(text), keyOf(key, keyLength), { mode: ECB }).ciphertext!

/** The hash as 32 lowercase hexadecimal digits. */
export const encryptMD5 = (text: Text) => MD5(text ?? '').toString()

/** Returns lowercase hexadecimal digits. `encrypt` uses triple DES, which with one key of 8 bytes is plain DES. */
export const encryptDES = (text: Text, key: string) => (text ? encrypt(text, key, 8).toString(Hex) : undefined)

export const threeDES = (text: Text, key: string) => (text ? encrypt(text, key, 24).toString(Base64) : undefined)

export const encryptBase64 = (text: Text) => (text ? Utf8.parse(text).toString(Base64) : undefined)
