import { sign } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'

// Signs a package for the phones, which look for the signature beside it: `node scripts/sign.mjs app.apk`.
const file = process.argv[2]
const key = readFileSync('update-key.pem')
writeFileSync(`${file}.sig`, sign('sha256', readFileSync(file), { key, dsaEncoding: 'ieee-p1363' }))
