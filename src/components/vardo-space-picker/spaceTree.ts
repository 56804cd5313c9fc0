import * as buildingApi from '@/api/buildingApi'
import * as floorApi from '@/api/floorApi'
import * as rooms from '@/api/rooms'

export interface SpaceNode {
  value: string
  text: string
  /** The id of the building or floor that this place is in; empty for a building. */
  pid: string
  level: 1 | 2 | 3
  /**
   * The floors of a building or the rooms of a floor; undefined if they have not loaded yet, or if there are none.
   * While they load after a tap, the list is empty: this already opens the picker's next column.
   */
  children?: SpaceNode[]
}

/** A chosen place: the building, then perhaps the floor, then perhaps the room. */
export type SpacePath = Pick<SpaceNode, 'value' | 'text'>[]

/** The fields by which a form sends a chosen place; `pickFlag` says how many levels were chosen. */
export function placeFields(path: SpacePath) {
  const [building, floor, room] = [0, 1, 2].map(level => path.at(level) ?? { value: '', text: '' })
  return {
    buildingId: building.value,
    buildingName: building.text,
    floorId: floor.value,
    floorName: floor.text,
    roomId: room.value,
    roomName: room.text,
    pickFlag: path.length,
  }
}

const nodesOf = <Row extends { id: string }>(
  rows: Row[] | null,
  name: keyof Row,
  pid: string,
  level: SpaceNode['level'],
) => (rows ?? []).map((row): SpaceNode => ({ ...row, value: row.id, text: String(row[name]), pid, level }))

export const loadBuildings = async (areaId: string) =>
  nodesOf((await buildingApi.optionList({ areaId })).data, 'buildingName', '', 1)

/** The floors of a building or the rooms of a floor. */
export async function loadBelow({ value, level }: SpaceNode) {
  if (level === 1) return nodesOf((await floorApi.optionList({ buildingId: value })).data, 'floorName', value, 2)
  return nodesOf((await rooms.optionList({ floorId: value })).data, 'roomName', value, 3)
}

/**
 * Loads the floors of the first building and the rooms of its first floor. What fails is requested again when the user
 * opens that building or floor.
 */
export async function loadAhead([first]: SpaceNode[]) {
  if (!first || first.level === 3) return
  const below = await loadBelow(first).catch((): SpaceNode[] => [])
  await loadAhead(below)
  if (below.length) first.children ??= below
}
