/*
 * Checks the order, the length and the clearing of the history, reading it back through new
 * instances to prove that it was stored.
 */
import { expect, test } from 'vitest'
import { useSearchHistory } from './searchHistory'

test('the search history keeps the ten latest keywords, each once, until it is cleared', () => {
  const { remember, clear } = useSearchHistory()
  // "k" pushes out "a" as the eleventh keyword; the second "c" only moves to the front.
  for (const keyword of 'abcdefghijkc') remember(keyword)
  expect(useSearchHistory().keywords.value.join('')).toBe('ckjihgfedb')
  clear()
  expect(useSearchHistory().keywords.value).toEqual([])
})
