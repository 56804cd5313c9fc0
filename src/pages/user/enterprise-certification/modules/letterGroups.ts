import type { EnterpriseOption } from '@/api/enterpriseTenant'
import firstLetters from './firstLetters.json'

interface LetterGroup {
  letter: string
  data: EnterpriseOption[]
}

const alphabet = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']

/**
 * The group of a name, by its first character. For a character in the table `firstLetters`, it is the first letter of
 * the pinyin, or "*" if that is unknown. For any other character, it is the character itself, in upper case.
 */
function letterOf(name: string): string {
  const [first = '*'] = name
  return firstLetters[first.codePointAt(0)! - 0x4e00] ?? first.toUpperCase()
}

/** Puts the groups A to Z first, then all others in the order in which they appear in the list. */
export function groupByLetter(enterprises: readonly EnterpriseOption[]): LetterGroup[] {
  const groups = new Map(alphabet.map(letter => [letter, [] as EnterpriseOption[]]))
  for (const enterprise of enterprises) {
    const letter = letterOf(enterprise.enterpriseName ?? '')
    const group = groups.get(letter)
    if (group) group.push(enterprise)
    else groups.set(letter, [enterprise])
  }
  return [...groups].map(([letter, data]) => ({ letter, data })).filter(({ data }) => data.length)
}
