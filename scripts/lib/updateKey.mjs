import { generateKeyPairSync } from 'node:crypto'

// Give a trial build an update key of its own, so that the flows can sign packages which it accepts.
const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
process.env.VITE_UPDATE_KEY = publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
process.env.UPDATE_SIGNER = privateKey.export({ type: 'pkcs8', format: 'pem' })
