import { drawingsLike } from './kit/drawings'

// npm run subjects -- coffee bus: the drawings that sample pictures can show.
const words = process.argv.slice(2)
for (const word of words.length ? words : ['']) process.stdout.write(`${word}: ${drawingsLike(word).join(' ')}\n`)
