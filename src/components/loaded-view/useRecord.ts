import { reactive, shallowRef, watch, type WatchSource } from 'vue'
import { onMessage, usePageEntry, type MessageName, type PageMessages } from '@/platform'
import { failureText, type ApiResponse } from '@/util/request'

export type RecordState = 'waiting' | 'loading' | 'ready' | 'failed' | 'lost'

/** One record that a page shows; hand it to `<loaded-view>`. */
export interface LoadedRecord<Value> {
  readonly value: Value | undefined
  readonly state: RecordState
  /** Why it is not there, once it has failed. */
  readonly failure: string
  /** Loads anew; the record shown so far stays until the answer is there. */
  reload: () => Promise<void>
  /** Replaces the record, say by what a change answered. */
  set: (value: Value) => void
}

function createRecord<Value>(load: () => Promise<ApiResponse<Value>> | undefined) {
  const value = shallowRef<Value>()
  const status = reactive({ state: 'waiting' as RecordState, failure: '' })
  let round = 0
  const set = (next: Value) => {
    value.value = next
    status.state = 'ready'
  }
  const reload = async ({ isOther = false } = {}) => {
    const ownRound = ++round
    const reply = load()
    if (!reply) return
    if (value.value === undefined) status.state = 'loading'
    try {
      const { data } = await reply
      if (ownRound === round) set(data)
    } catch (error) {
      if (ownRound !== round) return
      // A record on the screen stays there, unless another one was asked for.
      if (isOther) value.value = undefined
      if (value.value === undefined) Object.assign(status, { state: 'failed', failure: failureText(error) })
    }
  }
  return {
    status,
    reload,
    record: {
      get value() {
        return value.value
      },
      get state() {
        return status.state
      },
      get failure() {
        return status.failure
      },
      reload: () => reload(),
      set,
    },
  }
}

/** A record that the page loads itself, by an id from its query for instance. */
export function useRecord<Value>(
  load: () => Promise<ApiResponse<Value>>,
  /** A change of this asks for another record: the chosen day, say. */
  { reloadsOn }: { reloadsOn?: WatchSource | WatchSource[] } = {},
): LoadedRecord<Value> {
  const { record, reload } = createRecord(load)
  if (reloadsOn) watch(reloadsOn, () => reload({ isOther: true }))
  void reload()
  return record
}

/** The record that the opener hands over on a channel: shown as it is, or loaded anew by it. */
export function useHandedRecord<Name extends MessageName>(channel: Name): LoadedRecord<PageMessages[Name]>
export function useHandedRecord<Name extends MessageName, Value>(
  channel: Name,
  load: (handed: PageMessages[Name]) => Promise<ApiResponse<Value>>,
): LoadedRecord<Value>
export function useHandedRecord<Name extends MessageName, Value>(
  channel: Name,
  load?: (handed: PageMessages[Name]) => Promise<ApiResponse<Value>>,
): LoadedRecord<Value | PageMessages[Name]> {
  const entry = usePageEntry()
  let handed: PageMessages[Name] | undefined
  const { record, status } = createRecord<Value | PageMessages[Name]>(() =>
    load && handed !== undefined ? load(handed) : undefined,
  )
  // After a reload of the browser the record may be gone.
  if (!entry.received.some(({ name }) => name === channel)) status.state = 'lost'
  onMessage(channel, message => {
    handed = message
    if (load) void record.reload()
    else record.set(message)
  })
  return record
}
