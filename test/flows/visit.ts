import type { AreaInfo, EnterpriseInfo, MenuNode, UserInfo } from '@/api/types'
import type { PageMessages } from '@/platform'
import type { QueryInput } from '@/platform/query'
import type { PagePath } from '@/platform/routes'
import type { ApiResponse } from '@/util/request'

export { areaIds, people } from '../../sandbox/people'

/** Who is about to open the page. Operations of `src/api` run in their name meanwhile. */
export interface Opener {
  me: UserInfo
  area: AreaInfo
  areaId: string
  /** The enterprise that they act for; empty without one. */
  enterpriseId: string
  enterprises: EnterpriseInfo[]
  menus: MenuNode[]
  /** The address of the local backend. */
  url: string
}

type Asked<Value> = Value | ((opener: Opener) => Value | Promise<Value>)

/** How a page is opened with something to show. */
export interface Visit {
  /** 林可 unless given. */
  as?: { phone: string; password?: string }
  /** One of `areaIds`; 云谷园区 unless given. */
  area?: string
  /** Code of the menu entry that is tapped for it. Without one, a page that the menu leads to gets its entry's id. */
  entry?: string
  query?: Asked<QueryInput>
  send?: Asked<Partial<PageMessages>>
  /** Texts or labels to tap one after the other once the page stands: a tab, a filter, a popup. Nothing that changes records. */
  taps?: string[]
  /** A text that proves that the sample arrived. */
  sees?: string
}

export type Visits = Partial<Record<PagePath, Visit | Visit[]>>

export const visits = (pages: Visits) => pages

export const firstPage = { pageNum: 1, pageSize: 50 }

type Rows<Row> = Row[] | { data: Row[] | null } | { list: Row[] | null } | null

/** The first row of an answer, or the first that fits. */
export async function first<Row>(answer: Promise<ApiResponse<Rows<Row>>>, fits: (row: Row) => unknown = () => true) {
  const { data } = await answer
  const rows = !data || Array.isArray(data) ? data : 'list' in data ? data.list : data.data
  const row = rows?.find(fits)
  if (!row) throw new Error('the local backend has no such sample for this person')
  return row
}
