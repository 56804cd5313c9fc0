import type { AreaInfo, EnterpriseInfo, MenuNode, UserInfo } from '@/api/types'
import type { PageMessages } from '@/platform'
import type { QueryInput } from '@/platform/query'
import type { PagePath } from '@/platform/routes'
import type { ApiResponse } from '@/util/request'

export { areaIds, people } from '../../sandbox/people'

/**
 * The person who visits a page. The functions `query` and `send` of a visit get it as their argument. If they call
 * operations of `src/api`, they do so in this person's name.
 */
export interface Opener {
  me: UserInfo
  area: AreaInfo
  areaId: string
  /** The enterprise for which the person acts; empty if there is none. */
  enterpriseId: string
  enterprises: EnterpriseInfo[]
  menus: MenuNode[]
  /** The address of the local backend. */
  url: string
}

type Asked<Value> = Value | ((opener: Opener) => Value | Promise<Value>)

/** How to open a page so that it has something to show. */
export interface Visit {
  /** The person who opens the page; 林可 if missing. */
  as?: { phone: string; password?: string }
  /** The area in which the page is opened, one of `areaIds`; 云谷园区 if missing. */
  area?: string
  /**
   * The `menuCode` of the menu entry that opens the page. If `entry`, `query` and `send` are all missing, the first
   * menu entry that leads to the page is used.
   */
  entry?: string
  query?: Asked<QueryInput>
  send?: Asked<Partial<PageMessages>>
  /**
   * Texts or labels to tap one after the other once the page is open, such as a tab or a filter. Do not tap anything
   * that changes records.
   */
  taps?: string[]
  /** A text that the page must show. Choose one that does not appear before the page's data has loaded. */
  sees?: string
}

export type Visits = Partial<Record<PagePath, Visit | Visit[]>>

export const visits = (pages: Visits) => pages

export const firstPage = { pageNum: 1, pageSize: 50 }

type Rows<Row> = Row[] | { data: Row[] | null } | { list: Row[] | null } | null

/** The first row of an answer, or the first one that `fits`. Throws if there is none. */
export async function first<Row>(answer: Promise<ApiResponse<Rows<Row>>>, fits: (row: Row) => unknown = () => true) {
  const { data } = await answer
  const rows = !data || Array.isArray(data) ? data : 'list' in data ? data.list : data.data
  const row = rows?.find(fits)
  if (!row) throw new Error('the local backend has no such sample for this person')
  return row
}
