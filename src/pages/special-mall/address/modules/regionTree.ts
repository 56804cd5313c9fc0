import regions from './regions.json'

export interface Region {
  code: string
  name: string
  children?: Region[]
}

/** The provinces, prefectures and counties of mainland China by GB/T 2260, as of late 2019. */
export const RegionTree: Region[] = regions
