import type { MapMarker } from '@/components/map-view/map'
import type { Point } from '@/platform'

export const districtCentre: Point = { latitude: 22.527075, longitude: 113.899177 }

/** A place on one of the district's maps; its marker has the same `id`. */
export interface MapRow extends Point {
  id: number
  title: string
}

export const markerOf = (
  { id, latitude, longitude, title }: MapRow,
  iconPath: string,
  callout?: Partial<MapMarker['callout']>,
): MapMarker => ({ id, latitude, longitude, iconPath, callout: { content: title, bgColor: '#FFFFFF', ...callout } })
