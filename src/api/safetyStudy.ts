import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface SafetyStudy {
  id: string
  /** 1 means a video, any other value an article. */
  contentType: number | null
  title: string | null
  publisher: string | null
  /** The path of the cover picture. Articles have one, too. */
  videoCover: string | null
  videoUrl: string | null
  /** "1": shown in the carousel above the list. */
  isTop: string | null
  categoryCode: string | number | null
  publishTime: string | null
  /** HTML. */
  content: string | null
}

export const findPageList = post<
  PageQuery & { categoryCode?: string | number; keyword?: string; isTop?: string },
  PageResult<SafetyStudy>
>('/safetyStudy/findPageList')
export const findById = get<{ modelId: string }, SafetyStudy | null>('/safetyStudy/findById')
