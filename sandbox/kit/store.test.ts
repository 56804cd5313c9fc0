// @vitest-environment node
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

interface Note {
  id: string
  text: string
  day: string
  tags: string[]
  mark?: string
}

let folder: string
beforeEach(() => {
  // The store reads SANDBOX_STATE once, while its module loads, so the variable must be set before
  // `start` imports it.
  folder = mkdtempSync(join(tmpdir(), 'sandbox-'))
  vi.stubEnv('SANDBOX_STATE', folder)
})
afterEach(() => rmSync(folder, { recursive: true }))

/** Loads the store anew, as a backend that starts on that `day` does. */
async function start(day: string, texts = ['one', 'two', 'three']) {
  // Without the reset, the second start in a test would get the loaded module back, and
  // `collection` would throw because "note" is taken.
  vi.resetModules()
  const store = await import('./store')
  // All samples share this one array, so the push in the first test also checks that the change
  // stays with "one" and does not reach "three".
  const tags: string[] = []
  const notes = store.collection<Note>('note', () => texts.map(text => ({ text, day, tags, mark: 'new' })))
  const answers = store.collection<{ id: string; to: string }>('answer', () => [{ to: notes.rows[0].text }])
  return { ...store, notes, answers, texts: () => notes.rows.map(row => row.text) }
}

test('keeps the changes to records, and applies them to the samples of the next start', async () => {
  const monday = await start('Monday')
  const [one, two] = monday.notes.rows
  one.tags.push('changed in place')
  delete one.mark
  monday.notes.remove(two.id)
  monday.notes.add({ text: 'mine', day: 'Monday', tags: [] })
  monday.saveState()

  // Only what was changed on Monday is carried over: "one" keeps its tags and its missing mark but
  // takes the new day, and "four" appears although Monday never knew it.
  const friday = await start('Friday', ['one', 'two', 'three', 'four'])
  expect(friday.notes.rows.map(({ text, day, tags, mark }) => [text, day, tags, mark])).toEqual([
    ['mine', 'Monday', [], undefined],
    ['one', 'Friday', ['changed in place'], undefined],
    ['three', 'Friday', [], 'new'],
    ['four', 'Friday', [], 'new'],
  ])
  expect(friday.answers.rows, 'samples ignore what people have changed elsewhere').toMatchObject([{ to: 'one' }])

  // This comes before the edit because `addSamples` loads the collection anew and would drop an
  // unsaved text.
  friday.notes.addSamples(() => [{ text: 'lent', day: 'Friday', tags: [] }])
  friday.notes.rows[0].text = 'mine again'
  friday.saveState()
  const sunday = await start('Sunday')
  expect(sunday.texts()).toEqual(['mine again', 'one', 'three'])

  sunday.startAfresh()
  expect(sunday.texts()).toEqual(['one', 'two', 'three'])
  expect((await start('Monday')).texts()).toEqual(['one', 'two', 'three'])
})

test('starts with the samples alone if the file with the changes is broken', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  // The JSON breaks off in the middle, so parsing throws.
  writeFileSync(join(folder, 'note.changes.json'), '{"ahead":[{"id"')
  expect((await start('Monday')).texts()).toHaveLength(3)
})
