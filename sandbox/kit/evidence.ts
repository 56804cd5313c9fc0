import { createDecipheriv } from 'node:crypto'

/**
 * True if `evidence` holds this phone and this digest of a password, encrypted as the app does it. Triple DES with one
 * key three times is plain DES, which newer builds of OpenSSL no longer offer by itself.
 */
export function isEvidence(evidence: string, phone: string, digest: string): boolean {
  const key = Buffer.from(digest.slice(16, 24))
  const cipher = createDecipheriv('des-ede3', Buffer.concat([key, key, key]), null)
  try {
    const [typed, proof] = `${cipher.update(evidence, 'hex', 'utf8')}${cipher.final('utf8')}`.split('#')
    return typed.trim() === phone && proof === digest
  } catch {
    return false
  }
}
