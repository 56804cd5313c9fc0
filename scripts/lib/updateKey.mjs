import { generateKeyPairSync } from 'node:crypto'

// A build that is to be tried gets a key of its own, so that flows can sign packages for it.
const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
process.env.VITE_UPDATE_KEY = publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
process.env.UPDATE_SIGNER = privateKey.export({ type: 'pkcs8', format: 'pem' })
