import { RegionTree, type Region } from './regionTree'

const mobile = /(?:^|[-+/]|(\D))(?:\(\+?86\)|(?:\+|00)?86)?[-. ]*(1\d{2})[-. ]*(\d{4})[-. ]*(\d{4})(?!\d)/
const title = '(先生|女士|男士|小姐|太太|阿姨|老师|师傅|医生|总?经理|同学)'
const wordEnd = '(?![^\\s()收])'
/**
 * Finds a name and a title that stand apart, as in "张 女士", "张(女士)" or "张 伟 女士". `parseAddress` joins them, since "张"
 * alone would not pass as a name. The "号" in "1 号 张 女士" is no surname, since it follows a digit.
 */
const surnameAndTitle = new RegExp(
  `(^|\\w \\p{Script=Han}\\s|\\s)(?:(\\p{Script=Han}) (?=. ))?(\\p{Script=Han}) ?\\(?${title}\\)?${wordEnd}`,
  'gu',
)
const labels = [
  /(?:收[货件]人?|联系人?|移动)*(?:联系方式|(?:手机|电话)号?码?)(?=[\s(]|$)/g,
  /(?:收[货件]人)?(?:所在地区|(?:详细|收[货件]|联系|公司|家庭)?地址)|收[货件]人?信息/g,
  /\b(?:name|tel|phone|mobile|address)\b|\(?微信同号\)?/gi,
  new RegExp(`\\(${title}\\)|(?:^|\\s)${title}${wordEnd}`, 'g'),
]
/**
 * Brackets around a text about the recipient: it holds "收" or the phone number (by now "☎"), or stands right before the
 * phone number. Only the brackets are removed, not the text.
 */
const brackets = /\((?=[^()]*(?:[收☎]|\) *☎))([^()]*)\)/g
/** The 收 behind a name, as in "张三收", but not that of "代收" or "签收". */
const addressee = /(^|[^代签])收(?=\s|$)/g
const nameLabel = /(?:收[货件]人|联系人|姓名)+/g
const labelledName = new RegExp(`${nameLabel.source} *((?:[A-Za-z][A-Za-z. ]*|[^\\s/☎]{1,10})(?!\\S))`)
/**
 * What can be a person's name: a name in Latin letters, a name with "·" such as 古丽娜尔·买买提, or two to four Chinese
 * characters, also with 先生 or 女士 behind them.
 */
const shortWord =
  /^(?=..)(?:[A-Za-z.' -]*\p{Script=Han}{0,4}(?:先生|女士)?[A-Za-z]*|\p{Script=Han}+(?:·\p{Script=Han}+)+)$/u
const placeName =
  /[省市县区号楼幢座层室院店站馆厅门口柜期部到]$|..[路街村]$|\b栋$|单元|花园|广场|公寓|大厦|中心|公司|大学|科技园|前台|丰巢|soho/i

const pathsOf = (regions: Region[], above: string[] = []): string[][] =>
  regions.flatMap(({ name, children = [] }) => [[...above, name], ...pathsOf(children, [...above, name])])
const paths = pathsOf(RegionTree)

/**
 * The pattern for all ways to write the name of a province or city: 广东 or 广东省; 大理, 大理州 or 大理白族自治州. Districts and
 * counties need no such pattern, since people write their names in full.
 */
function spelling(name: string) {
  const stem = name
    .replace(/(?:省|市|地区|盟|(?:壮族|回族|维吾尔)?自治区)$/, '')
    .replace(/^(黔.南|西双版纳|巴音郭楞|博尔塔拉|克孜勒苏|..).+自治州$/, '$1')
  return `${stem}(?:${name.slice(stem.length)}${name.endsWith('州') ? '|州' : ''})?`
}

/** Matches a region written with or without the province and the city that it lies in. */
function patternOf(path: string[]) {
  const own = path.at(-1)!
  const above = path.slice(0, -1).map((name, level) => {
    // In `RegionTree`, the city level of a municipality is called "市辖区" or "县". A pasted address may repeat the
    // municipality's name there instead (北京市 北京市 朝阳区), so accept that, too.
    const written = /^(?:市辖区|县)$/.test(name) ? `${name}|${spelling(path[level - 1]!)}` : spelling(name)
    return `(?:(?:${written})[ /]*)?`
  })
  return new RegExp(above.join('') + (path.length < 3 ? spelling(own) : own), 'g')
}

/**
 * The region that the text names with the most characters, at least three. `undefined` if there is none, or if several
 * fit equally well, as with "朝阳区" alone.
 */
function findRegion(text: string) {
  const found = paths
    .filter(path => text.includes(path.at(-1)!.slice(0, 2)))
    .flatMap(path =>
      [...text.matchAll(patternOf(path))].map(({ 0: written, index }) => ({
        path,
        start: index,
        end: index + written.length,
        letters: written.replace(/[ /]/g, '').length,
      })),
    )
  const cities = found.filter(({ path }) => path.length < 3)
  /**
   * True if another city is named before a district that is written without its own: the "东城区" in "东莞东城区" is not
   * Beijing's. A city's name inside a word ("玉林" in "王玉林") counts only if the district follows directly.
   */
  const isElsewhere = (start: number) =>
    /(?:市|台北) *$/.test(text.slice(0, start)) ||
    cities.some(city => city.end === start || (city.start < start && !text.charAt(city.start - 1).trim()))
  const certain = found.filter(({ path, start, letters }) => letters !== path[2]?.length || !isElsewhere(start))
  const most = Math.max(3, ...certain.map(({ letters }) => letters))
  const best = certain.filter(({ letters }) => letters === most)
  return new Set(best.map(({ path }) => path.join())).size === 1 ? best[0] : undefined
}

/** Blanks divide words, except within a foreign name. */
const wordsOf = (text: string): string[] => text.match(/[A-Za-z.'-]+(?: [A-Za-z.'-]+)+(?!\S)|[^\s/-]\S*/g) ?? []

/**
 * Splits a pasted text into the parts of an address; missing parts are empty. The name is what follows its label, or
 * else a short word beside the phone number or at either end of the text. All other words become the street, so that no
 * text is lost.
 */
export function parseAddress(pasted: string) {
  // Make full-width digits plain, since some input methods produce them. Turn invisible characters into blanks, since
  // address books put them around a phone number.
  const written = pasted
    .normalize('NFKC')
    .replace(/\p{Pd}/gu, '-')
    .replace(/[\s,;。、:|【】[\]\p{So}\p{Mn}\p{Cf}]+/gu, ' ')
  const phone = mobile.exec(written)?.slice(2).join('') ?? ''
  const marked = labels
    .reduce(
      (text, label) => text.replace(label, ' / '),
      written.replace(mobile, '$1 ☎ ').replace(surnameAndTitle, '$1$2$3$4'),
    )
    .replace(brackets, ' $1 ')
    .replace(addressee, '$1 ')
  const labelled = labelledName.exec(marked)?.[1]?.trim()
  const text = marked.replace(labelledName, ' ').replace(nameLabel, ' ')
  const region = findRegion(text)
  const before = text.slice(0, region?.start).replace(/中国 *$/, '')
  const words = wordsOf(region ? `${before} ⌂ ${text.slice(region.end)}` : text)
  const phoneAt = words.indexOf('☎')
  // Look for the name beside the phone number, then at either end. A word right behind the region (⌂) is the street.
  const nameAt = [phoneAt - 1, phoneAt + 1, 0, words.length - 1].find(
    at => !labelled && words[at - 1] !== '⌂' && shortWord.test(words[at] ?? '') && !placeName.test(words[at]!),
  )
  const name = labelled ?? words[nameAt ?? -1] ?? ''
  const [province = '', city = '', area = ''] = region?.path ?? []
  const detail = words.filter((word, at) => at !== nameAt && !/^[☎⌂]$/.test(word)).join(' ')
  return { name, phone, province, city, area, detail }
}
