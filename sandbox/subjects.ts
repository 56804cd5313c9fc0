import { drawingsLike } from './kit/drawings'

// `npm run subjects -- coffee bus` lists the drawings with these words in their names, for use in sample pictures.
const words = process.argv.slice(2)
for (const word of words.length ? words : ['']) process.stdout.write(`${word}: ${drawingsLike(word).join(' ')}\n`)
