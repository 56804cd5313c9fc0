import regions from './regions.json'

export interface Region {
  code: string
  name: string
  children?: Region[]
}

/** The provinces, prefectures and counties of mainland China, as of late 2019. Development zones count as counties. */
export const RegionTree: Region[] = regions
