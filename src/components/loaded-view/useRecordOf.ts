import type { ApiResponse } from '@/util/request'
import { useRecord, type LoadedRecord } from './useRecord'

/** A record that belongs to another: it waits for that one, and is loaded anew whenever that one changes. */
export const useRecordOf = <Owner, Value>(
  owner: LoadedRecord<Owner>,
  load: (owner: NonNullable<Owner>) => Promise<ApiResponse<Value>> | undefined,
) => useRecord(() => (owner.value ? load(owner.value) : undefined), { reloadsOn: () => owner.value })
