import { reactive, shallowRef, watch, type WatchSource } from 'vue'
import {
  doWithout,
  onMessage,
  onPageReturn,
  onSecondChance,
  usePageEntry,
  type MessageName,
  type PageMessages,
} from '@/platform'
import { oldestSequence, nextSequence, setSequence } from '@/util/sequence'
import { failureText, inBackground, isInBackground, type ApiResponse } from '@/util/request'
import { useOutdatedNotice } from './outdatedNotice'

export type RecordState = 'waiting' | 'loading' | 'ready' | 'failed' | 'lost'

/** One record that a page shows; hand it to `<loaded-view>`. */
export interface LoadedRecord<Value> {
  readonly value: Value | undefined
  readonly state: RecordState
  /** Why the last request failed, even if the old record is still shown; empty if it did not fail. */
  readonly failure: string
  /** Loads the record again, and ignores the answer to an earlier request that is still under way. */
  reload: () => Promise<void>
  /**
   * Replaces the record, for instance by the changed one that the backend returns after a save. Keep this a method: if
   * it were a function property, TypeScript would refuse a loaded list as `options` of `<vardo-picker>`.
   */
  set(value: Value): void
}

export interface RecordOptions {
  /**
   * By default (`reply`), the old record is shown until the new one has loaded. With `filter`, it disappears as soon as
   * a value of `reloadsOn` changes; with `ask`, before every request.
   */
  empties?: 'reply' | 'filter' | 'ask'
  /**
   * When one of these values changes, for instance the chosen day, another record is loaded. If that fails, the old
   * record is removed, since it belongs to the former choice.
   */
  reloadsOn?: WatchSource | WatchSource[]
  /** Loads the record again whenever the user comes back to the page. */
  reloadsOnShow?: boolean
}

export interface HandedOptions extends RecordOptions {
  /** Shows the record from the opener until `load` has an answer, and keeps it if `load` fails. */
  showsHanded?: boolean
}

/** If it waits before it requests, it must pass on the mark of `inBackground`. */
type Load<Value> = () => Promise<ApiResponse<Value>> | undefined

function createRecord<Value>(load: Load<Value>, { empties = 'reply', reloadsOn, reloadsOnShow }: RecordOptions) {
  const value = shallowRef<Value>()
  const status = reactive({ state: 'waiting' as RecordState, failure: '' })
  let round = 0
  const tellNotRefreshed = useOutdatedNotice()
  /** True from a change of `reloadsOn` until there is a record for the new choice. */
  let isOutdated = false

  function set(next: Value) {
    round += 1
    isOutdated = false
    value.value = next
    Object.assign(status, { state: 'ready', failure: '' })
  }

  async function reload() {
    const ownRound = ++round
    const sequence = nextSequence()
    const isQuiet = isInBackground()
    const reply = load()
    if (!reply && !isOutdated) return
    if (!reply || empties === 'ask' || (empties === 'filter' && isOutdated)) value.value = undefined
    status.failure = ''
    if (value.value === undefined) status.state = reply ? 'loading' : 'waiting'
    if (!reply) return
    try {
      const { data } = await reply
      setSequence(sequence, [data])
      if (ownRound === round) set(data)
    } catch (error) {
      if (ownRound !== round) return
      status.failure = failureText(error)
      doWithout(error)
      if (isOutdated) value.value = undefined
      if (value.value === undefined) status.state = 'failed'
      else if (!isQuiet) void tellNotRefreshed(error, () => ownRound === round)
    }
  }

  if (reloadsOn) {
    watch(reloadsOn, () => {
      isOutdated = true
      void reload()
    })
  }
  if (reloadsOnShow) onPageReturn(reload)
  onSecondChance(() => status.state === 'failed' && void inBackground(reload))

  const record: LoadedRecord<Value> = {
    get value() {
      return value.value
    },
    get state() {
      return status.state
    },
    get failure() {
      return status.failure
    },
    reload,
    set,
  }
  return { status, record }
}

/**
 * A record that the page loads itself, for instance by an id from its query. While the id is missing, `load` must
 * return undefined: nothing is requested. If the id can come later, watch it with `reloadsOn`, so that `load` runs
 * again.
 */
export function useRecord<Value>(load: Load<Value>, options: RecordOptions = {}): LoadedRecord<Value> {
  const { record } = createRecord(load, options)
  void record.reload()
  return record
}

/**
 * A record that the opener (the page from which the user came) hands over on a channel. Without `load`, the page shows
 * it as it is. Otherwise `load` gets it, and requests what the page shows.
 */
export function useHandedRecord<Name extends MessageName>(channel: Name): LoadedRecord<PageMessages[Name]>
export function useHandedRecord<Name extends MessageName, Value>(
  channel: Name,
  load: (handed: PageMessages[Name]) => Promise<ApiResponse<Value>>,
  options: HandedOptions & { showsHanded: true },
): LoadedRecord<Value | PageMessages[Name]>
export function useHandedRecord<Name extends MessageName, Value>(
  channel: Name,
  load: (handed: PageMessages[Name]) => Promise<ApiResponse<Value>>,
  options?: RecordOptions,
): LoadedRecord<Value>
export function useHandedRecord<Name extends MessageName, Value>(
  channel: Name,
  load?: (handed: PageMessages[Name]) => Promise<ApiResponse<Value>>,
  options: HandedOptions = {},
): LoadedRecord<Value | PageMessages[Name]> {
  const entry = usePageEntry()
  let handed: PageMessages[Name] | undefined
  const { record, status } = createRecord<Value | PageMessages[Name]>(
    () => (load && handed !== undefined ? load(handed) : undefined),
    options,
  )
  // After a reload in the browser, the record that the opener had handed over may be gone: the page then says so.
  if (!entry.received.some(({ name }) => name === channel)) status.state = 'lost'
  onMessage(channel, message => {
    handed = message
    setSequence(oldestSequence, [message])
    if (!load || options.showsHanded) record.set(message)
    if (load) void record.reload()
  })
  return record
}
