import { sign } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'

// Signs a package: `node scripts/sign.mjs app.apk` writes app.apk.sig, which phones check before they install the
// package.
const file = process.argv[2]
const key = readFileSync('update-key.pem')
writeFileSync(`${file}.sig`, sign('sha256', readFileSync(file), { key, dsaEncoding: 'ieee-p1363' }))
