import { pinyin } from 'pinyin-pro'
import type { EnterpriseOption } from '@/api/enterpriseTenant'

interface LetterGroup {
  letter: string
  data: EnterpriseOption[]
}

const alphabet = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']

/** "*" for a character without a known reading. */
function letterOf(name: string): string {
  const [first = '*'] = name
  if (first < '\u4e00' || first > '\u9fa5') return first.toUpperCase()
  const reading = pinyin(first, { toneType: 'none' })
  return /^[a-z]/.test(reading) ? reading[0].toUpperCase() : '*'
}

/** A to Z first, then everything else as it comes. */
export function groupByLetter(enterprises: readonly EnterpriseOption[]): LetterGroup[] {
  const groups = new Map(alphabet.map(letter => [letter, [] as EnterpriseOption[]]))
  for (const enterprise of enterprises) {
    const letter = letterOf(enterprise.enterpriseName ?? '')
    groups.set(letter, [...(groups.get(letter) ?? []), enterprise])
  }
  return [...groups].map(([letter, data]) => ({ letter, data })).filter(({ data }) => data.length)
}
