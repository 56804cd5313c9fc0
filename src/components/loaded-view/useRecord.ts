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
import { longAgo, nextMoment, takeFrom } from '@/util/moments'
import { failureText, inBackground, type ApiResponse } from '@/util/request'
import { useOutdatedNotice } from './outdatedNotice'

export type RecordState = 'waiting' | 'loading' | 'ready' | 'failed' | 'lost'

/** One record that a page shows; hand it to `<loaded-view>`. */
export interface LoadedRecord<Value> {
  readonly value: Value | undefined
  readonly state: RecordState
  /** Why the last request failed, also where the record has stayed; empty when it did not. */
  readonly failure: string
  /** Loads anew; an answer still under way is dropped. */
  reload: () => Promise<void>
  /** Replaces the record, say by what a change answered. A method, so that a list of options may be any list. */
  set(value: Value): void
}

export interface RecordOptions {
  /**
   * When the record on the screen goes: with the next `reply` (the usual way), at a change of `reloadsOn` (`filter`), or
   * before every request (`ask`).
   */
  empties?: 'reply' | 'filter' | 'ask'
  /** A change of this asks for another record: the chosen day, say. If that fails, the former one goes. */
  reloadsOn?: WatchSource | WatchSource[]
  /** Loads anew whenever the user comes back to the page. */
  reloadsOnShow?: boolean
}

export interface HandedOptions extends RecordOptions {
  /** What was handed over shows until the answer is there, and stays where none comes. */
  showsHanded?: boolean
}

type Load<Value> = () => Promise<ApiResponse<Value>> | undefined

function createRecord<Value>(load: Load<Value>, { empties = 'reply', reloadsOn, reloadsOnShow }: RecordOptions) {
  const value = shallowRef<Value>()
  const status = reactive({ state: 'waiting' as RecordState, failure: '' })
  let round = 0
  const tellOutdated = useOutdatedNotice()
  /** The record on the screen is that of a former choice. */
  let isOutdated = false

  function set(next: Value) {
    round += 1
    isOutdated = false
    value.value = next
    Object.assign(status, { state: 'ready', failure: '' })
  }

  async function reload() {
    const ownRound = ++round
    const moment = nextMoment()
    const reply = load()
    if (!reply && !isOutdated) return
    if (!reply || empties === 'ask' || (empties === 'filter' && isOutdated)) value.value = undefined
    status.failure = ''
    if (value.value === undefined) status.state = reply ? 'loading' : 'waiting'
    if (!reply) return
    try {
      const { data } = await reply
      takeFrom(moment, [data])
      if (ownRound === round) set(data)
    } catch (error) {
      if (ownRound !== round) return
      status.failure = failureText(error)
      doWithout(error)
      if (isOutdated) value.value = undefined
      if (value.value === undefined) status.state = 'failed'
      else void tellOutdated(error)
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

/** A record that the page loads itself, by an id from its query for instance. While `load` asks nothing, it waits. */
export function useRecord<Value>(load: Load<Value>, options: RecordOptions = {}): LoadedRecord<Value> {
  const { record } = createRecord(load, options)
  void record.reload()
  return record
}

/** The record that the opener hands over on a channel: shown as it is, or loaded anew by it. */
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
  // After a reload of the browser the record may be gone.
  if (!entry.received.some(({ name }) => name === channel)) status.state = 'lost'
  onMessage(channel, message => {
    handed = message
    takeFrom(longAgo, [message])
    if (!load || options.showsHanded) record.set(message)
    if (load) void record.reload()
  })
  return record
}
