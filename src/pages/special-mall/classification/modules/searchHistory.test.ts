import { expect, test } from 'vitest'
import { useSearchHistory } from './searchHistory'

test('keeps the ten latest keywords, each once, until they are cleared', () => {
  const { remember, clear } = useSearchHistory()
  for (const keyword of 'abcdefghijkc') remember(keyword)
  expect(useSearchHistory().keywords.value.join('')).toBe('ckjihgfedb')
  clear()
  expect(useSearchHistory().keywords.value).toEqual([])
})
