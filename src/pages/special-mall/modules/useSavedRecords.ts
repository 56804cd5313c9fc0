import { usePagedList } from '@/components/paged-list/usePagedList'
import { useSubmit } from '@/components/submit-form/useSubmit'
import type { ApiResponse, PageQuery } from '@/util/request'

export interface SavedRecord {
  id: string
  /** 1 for the default record, as a number or as text. */
  isDefault: number | string | null
}

interface Options<Row> {
  find: (page: PageQuery) => Promise<ApiResponse<Row[] | null>>
  setDefault: (query: { modelId: string }) => Promise<unknown>
  remove: (query: { modelId: string }) => Promise<unknown>
  /** The question before a record is deleted. */
  question: string
  /** Called after a deletion or a change of the default. */
  changed?: () => void
}

export const isDefault = (record: Pick<SavedRecord, 'isDefault'>) => Number(record.isDefault) === 1

/** A shopper's addresses or invoice titles, one of them the default; hand the result to `<saved-records>`. */
export function useSavedRecords<Row extends SavedRecord>(options: Options<Row>) {
  const list = usePagedList<Row[] | null, Row>(options.find, { empties: 'ask' })

  const makeDefault = useSubmit((row: Row) => options.setDefault({ modelId: row.id }), {
    success: '修改成功',
    repeats: true,
    done: (_, { id }) => {
      options.changed?.()
      list.rows.forEach((row, index) => {
        list.rows[index] = { ...row, isDefault: Number(row.id === id) }
      })
    },
  })

  const remove = useSubmit((row: Row) => options.remove({ modelId: row.id }), {
    confirm: { title: '删除', content: options.question, cancelText: '取消', confirmText: '确认' },
    success: '删除成功',
    done: (_, row) => {
      options.changed?.()
      list.remove(row)
    },
  })

  return { list, makeDefault: makeDefault.choose, remove: remove.choose }
}

export type SavedRecords<Row extends SavedRecord> = ReturnType<typeof useSavedRecords<Row>>
