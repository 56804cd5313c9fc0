import { generateKeyPairSync } from 'node:crypto'

// Give the build that is tested an update key of its own, so that the tests in `test/flows` can sign updates for it.
const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
process.env.VITE_UPDATE_KEY = publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
process.env.UPDATE_SIGNER = privateKey.export({ type: 'pkcs8', format: 'pem' })
