// @vitest-environment node
import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'

/** The store as a newly started backend has it. */
async function start(samples = ['one', 'two']) {
  vi.resetModules()
  const store = await import('./store')
  return {
    ...store,
    notes: store.collection<{ id: string; text: string }>('note', () => samples.map(text => ({ text }))),
  }
}

test('keeps across restarts what has changed, and only that', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'sandbox-'))
  vi.stubEnv('SANDBOX_STATE', folder)

  let { notes, saveState, startAfresh } = await start()
  saveState()
  ;({ notes, saveState } = await start(['new sample']))
  expect(notes.rows.map(row => row.text)).toEqual(['new sample'])

  notes.add({ text: 'mine' })
  notes.rows[1].text = 'changed in place'
  saveState()
  ;({ notes, startAfresh } = await start())
  expect(notes.rows.map(row => row.text)).toEqual(['mine', 'changed in place'])

  startAfresh()
  ;({ notes } = await start())
  expect(notes.rows.map(row => row.text)).toEqual(['one', 'two'])

  vi.spyOn(console, 'warn').mockReturnValue()
  writeFileSync(join(folder, 'note.json'), '[{"id"')
  expect((await start()).notes.rows).toHaveLength(2)
})
