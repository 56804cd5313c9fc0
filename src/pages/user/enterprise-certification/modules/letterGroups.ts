import type { EnterpriseOption } from '@/api/enterpriseTenant'
import firstLetters from './firstLetters.json'

interface LetterGroup {
  letter: string
  data: EnterpriseOption[]
}

const alphabet = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']

/**
 * The group of a name: the first letter of its pinyin, or "*" if that is unknown. If the table `firstLetters` does not
 * contain the name's first character, the group is that character itself, in upper case.
 */
function letterOf(name: string): string {
  const [first = '*'] = name
  return firstLetters[first.codePointAt(0)! - 0x4e00] ?? first.toUpperCase()
}

/** A to Z first, then all other first characters in the order of the list. */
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
