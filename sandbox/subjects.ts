import { drawingsLike } from './kit/drawings'

// `npm run subjects -- coffee bus` lists the drawings for sample pictures: those with "coffee" in their names, then
// those with "bus".
const words = process.argv.slice(2)
for (const word of words.length ? words : ['']) process.stdout.write(`${word}: ${drawingsLike(word).join(' ')}\n`)
