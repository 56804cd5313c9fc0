import type { ApiResponse } from '@/util/request'
import { useRecord, type LoadedRecord } from './useRecord'

/**
 * A record that depends on another one, its `owner`. It loads once the owner is there, and again whenever the owner
 * changes.
 */
export const useRecordOf = <Owner, Value>(
  owner: LoadedRecord<Owner>,
  load: (owner: NonNullable<Owner>) => Promise<ApiResponse<Value>> | undefined,
) => useRecord(() => (owner.value ? load(owner.value) : undefined), { reloadsOn: () => owner.value })
