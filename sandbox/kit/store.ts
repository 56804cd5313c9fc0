import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { refuse } from './answers'
import { idOf, newId } from './ids'

export interface Row {
  id: string
}

/** A record on its way in: it gets an id unless it brings one. */
export type New<R extends Row> = Omit<R, 'id'> & { id?: string }

interface Kept {
  load(): void
  text(): string
  /** As the samples were, or as last written. */
  known: string
}

const kept = new Map<string, Kept>()

/** Where records outlive a restart; nowhere in unit tests, unless they ask for it. */
export const stateFolder =
  process.env.SANDBOX_STATE ?? (process.env.VITEST ? '' : join(process.cwd(), 'sandbox/.state'))

/** Records of one kind, newest first. They may be changed in place: what changed is noticed and kept. */
export class Collection<R extends Row> {
  rows: R[] = []

  constructor(
    readonly name: string,
    samples: () => New<R>[],
  ) {
    if (kept.has(name)) throw new Error(`Two collections are called "${name}"`)
    const entry: Kept = {
      load: () => {
        this.rows =
          (readStored(name) as R[] | undefined) ??
          samples().map((row, index) => ({ id: idOf(`${name}/${index}`), ...row }) as R)
        entry.known = entry.text()
      },
      text: () => JSON.stringify(this.rows),
      known: '',
    }
    kept.set(name, entry)
    entry.load()
  }

  find(id: unknown): R | undefined {
    return this.rows.find(row => row.id === id)
  }

  /** Refuses when there is no such record. */
  get(id: unknown): R {
    return this.find(id) ?? refuse(300, '记录不存在或已被删除')
  }

  /** Rows that agree with every given value; empty values ask for nothing, a list for any of its members. */
  where(wanted: { [Field in keyof R]?: unknown }): R[] {
    const asked = Object.entries(wanted).filter(([, value]) => value !== undefined && value !== null && value !== '')
    return this.rows.filter(row =>
      asked.every(([field, value]) => [value].flat().some(one => String(one) === String(row[field as keyof R]))),
    )
  }

  add(row: New<R>): R {
    const added = { id: newId(), ...row } as R
    this.rows.unshift(added)
    return added
  }

  remove(id: unknown) {
    this.rows = this.rows.filter(row => row.id !== id)
  }
}

export const collection = <R extends Row>(name: string, samples: () => New<R>[] = () => []) =>
  new Collection<R>(name, samples)

const fileOf = (name: string) => join(stateFolder, `${name}.json`)

function readStored(name: string): unknown {
  if (!stateFolder || !existsSync(fileOf(name))) return undefined
  try {
    return JSON.parse(readFileSync(fileOf(name), 'utf8'))
  } catch (error) {
    console.warn(`${fileOf(name)} is broken, starting from the samples:`, error)
    return undefined
  }
}

/** Writes what has changed. Untouched samples are not written, so that edits to them show at the next start. */
export function saveState() {
  if (!stateFolder) return
  for (const [name, entry] of kept) {
    const text = entry.text()
    if (text === entry.known) continue
    mkdirSync(stateFolder, { recursive: true })
    writeFileSync(`${fileOf(name)}.new`, text)
    renameSync(`${fileOf(name)}.new`, fileOf(name))
    entry.known = text
  }
}

let waiting: NodeJS.Timeout | undefined

export function saveSoon() {
  if (stateFolder)
    waiting ??= setTimeout(() => {
      waiting = undefined
      saveState()
    }, 100)
}

/** Back to the samples. */
export function startAfresh() {
  for (const [name, entry] of kept) {
    if (stateFolder) rmSync(fileOf(name), { force: true })
    entry.load()
  }
}
