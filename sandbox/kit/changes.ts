interface Row {
  id: string
}

/**
 * How the records of a collection differ from its samples. Only this is stored: samples are made anew at each start.
 */
export interface Changes<R extends Row> {
  /** Added records that are listed before the samples, since a collection lists the newest records first. */
  ahead: R[]
  /** Added records that are listed after the samples. Only code that reorders `rows` can put them there. */
  behind: R[]
  /** The changed samples by their ids: `set` holds the new values, `unset` the names of the fields that are gone. */
  changed: Record<string, { set: Partial<R>; unset: string[] } | undefined>
  /** The ids of the samples that were deleted. */
  removed: string[]
}

export const noChanges: Changes<never> = { ahead: [], behind: [], changed: {}, removed: [] }

function changeOf<R extends Row>(sample: R, row: R) {
  const fields = Object.keys({ ...sample, ...row }) as (keyof R & string)[]
  const different = fields.filter(field => JSON.stringify(sample[field]) !== JSON.stringify(row[field]))
  if (!different.length) return undefined
  return {
    set: Object.fromEntries(different.map(field => [field, row[field]])) as Partial<R>,
    unset: different.filter(field => row[field] === undefined),
  }
}

export function changesOf<R extends Row>(samples: R[], rows: R[]): Changes<R> {
  const gone = new Map(samples.map(sample => [sample.id, sample]))
  const changes: Changes<R> = structuredClone(noChanges)
  for (const row of rows) {
    const sample = gone.get(row.id)
    if (sample) changes.changed[row.id] = changeOf(sample, row)
    else changes[gone.size === samples.length ? 'ahead' : 'behind'].push(row)
    gone.delete(row.id)
  }
  return { ...changes, removed: [...gone.keys()] }
}

/**
 * Applies the changes to the samples. Returns deep copies: two samples may hold the same array, and a later change to
 * one record must reach neither the other record nor the samples.
 */
export function withChanges<R extends Row>(samples: R[], { ahead, behind, changed, removed }: Changes<R>): R[] {
  const replaced = new Set([...removed, ...[...ahead, ...behind].map(({ id }) => id)])
  const kept = samples
    .filter(({ id }) => !replaced.has(id))
    .map(sample => {
      const { set, unset = [] } = changed[sample.id] ?? {}
      return { ...sample, ...set, ...Object.fromEntries(unset.map(field => [field, undefined])) }
    })
  return JSON.parse(JSON.stringify([...ahead, ...kept, ...behind])) as R[]
}
