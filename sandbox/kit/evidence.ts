import { createDecipheriv } from 'node:crypto'

/**
 * True if `evidence` holds this phone number and this digest of a password, encrypted with DES, as the app does it.
 * Newer builds of OpenSSL lack DES, but triple DES gives the same result if all three keys are equal.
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
