import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { refuse } from './answers'
import { changesOf, noChanges, withChanges, type Changes } from './changes'
import { idOf, newId } from './ids'

export interface Row {
  id: string
}

/** A record to be added. Without an `id` it gets a new one. */
export type New<R extends Row> = Omit<R, 'id'> & { id?: string }

const collections = new Map<string, Pick<Collection<Row>, 'load' | 'save'>>()

/**
 * The folder that keeps changed records and uploaded files for the next start. If the path is empty, as in most unit
 * tests, nothing is kept.
 */
export const stateFolder =
  process.env.SANDBOX_STATE ?? (process.env.VITEST ? '' : join(process.cwd(), 'sandbox/.state'))

/**
 * True while samples are made. `rows` then returns a collection's samples without people's changes, so that samples
 * made from them are the same at each start.
 */
let isSampling = false

function sampled<T>(make: () => T): T {
  isSampling = true
  try {
    return make()
  } finally {
    isSampling = false
  }
}

/**
 * Records of one kind, newest first. Just change them in place: after each request, the backend saves what differs from
 * the samples.
 */
export class Collection<R extends Row> {
  private present: R[] = []
  private samples: R[] = []
  private readonly sources: (() => New<R>[])[] = []
  /**
   * The rows as JSON when they were last loaded or saved. `save` compares the present rows with this text to see
   * whether anything changed.
   */
  private known = ''

  constructor(
    readonly name: string,
    samples: () => New<R>[],
  ) {
    if (collections.has(name)) throw new Error(`Two collections are called "${name}"`)
    this.addSamples(samples)
    collections.set(name, this)
  }

  get rows(): R[] {
    return isSampling ? this.samples : this.present
  }

  set rows(rows: R[]) {
    this.present = rows
  }

  /**
   * Lets another file add samples to this collection. Call it only while the backend starts: it loads the collection
   * anew, which drops changes that are not saved yet.
   */
  addSamples(samples: () => New<R>[]) {
    this.load([...this.sources, samples])
    this.sources.push(samples)
  }

  load(sources = this.sources) {
    const idAt = (source: number, index: number) => idOf(`${this.name}${source ? `+${source}` : ''}/${index}`)
    const samples = sources.flatMap((make, source) =>
      sampled(make).map((row, index) => ({ ...row, id: row.id ?? idAt(source, index) }) as R),
    )
    if (new Set(samples.map(({ id }) => id)).size < samples.length) {
      throw new Error(`Two samples of "${this.name}" have the same id`)
    }
    this.samples = samples
    this.present = withChanges(samples, readChanges<R>(this.name))
    this.known = JSON.stringify(this.present)
  }

  save() {
    const text = JSON.stringify(this.present)
    if (text === this.known) return
    mkdirSync(stateFolder, { recursive: true })
    writeFileSync(`${fileOf(this.name)}.new`, JSON.stringify(changesOf(this.samples, this.present)))
    renameSync(`${fileOf(this.name)}.new`, fileOf(this.name))
    this.known = text
  }

  find(id: unknown): R | undefined {
    return this.rows.find(row => row.id === id)
  }

  get(id: unknown): R {
    return this.find(id) ?? refuse('记录不存在或已被删除')
  }

  /**
   * Rows whose fields equal all `wanted` values. Empty values are ignored; if a value is a list, one of its members
   * must match.
   */
  where(wanted: { [Field in keyof R]?: unknown }): R[] {
    const asked = Object.entries(wanted).filter(([, value]) => value !== undefined && value !== null && value !== '')
    return this.rows.filter(row =>
      asked.every(([field, value]) => [value].flat().some(one => String(one) === String(row[field as keyof R]))),
    )
  }

  add(row: New<R>): R {
    if (isSampling) throw new Error(`Samples for "${this.name}" come by addSamples, not by add`)
    const added = { ...row, id: row.id || newId() } as R
    this.present.unshift(added)
    return added
  }

  remove(id: unknown) {
    this.present = this.present.filter(row => row.id !== id)
  }
}

export const collection = <R extends Row>(name: string, samples: () => New<R>[] = () => []) =>
  new Collection<R>(name, samples)

const fileOf = (name: string) => join(stateFolder, `${name}.changes.json`)

function readChanges<R extends Row>(name: string): Changes<R> {
  if (!stateFolder || !existsSync(fileOf(name))) return noChanges
  try {
    return { ...noChanges, ...(JSON.parse(readFileSync(fileOf(name), 'utf8')) as Changes<R>) }
  } catch (error) {
    console.warn(`${fileOf(name)} is broken, starting from the samples:`, error)
    return noChanges
  }
}

export function saveState() {
  if (stateFolder) for (const records of collections.values()) records.save()
}

let waiting: NodeJS.Timeout | undefined

export function saveSoon() {
  if (stateFolder)
    waiting ??= setTimeout(() => {
      waiting = undefined
      saveState()
    }, 100)
}

/** Undoes all changes that people have made to records, so that every collection holds just its samples again. */
export function startAfresh() {
  for (const [name, records] of collections) {
    if (stateFolder) rmSync(fileOf(name), { force: true })
    records.load()
  }
}
