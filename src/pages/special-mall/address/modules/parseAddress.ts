import { RegionTree } from './regionTree'

const nameMaxLength = 4
const mobile = /(^|\D)(?:\+?86[- ]?)?(1\d{2})[- ]?(\d{4})[- ]?(\d{4})(?!\d)/
const labels = /(?:收[货件]人|联系人|姓名|手机号?码?|(?:联系)?电话|所在地区|(?:详细|收[货件])?地址)[\s:：]/g
const personName = new RegExp(`^[\\p{Script=Han}·]{2,${nameMaxLength}}$`, 'u')
const placeName = /.[街道号楼栋室区村厦座层店站院]$|..[路园台镇乡]$|(?:广场|[大中小]学)$/
const placeSign = /[\d街道路巷号楼栋室区村镇乡厦座塔层店站院园苑城场学]/
/** A municipality is province and city in one, so forms name it twice: 北京市 北京市 朝阳区. */
const namedTwice = /(北京|天津|上海|重庆)市?[ /]?\1(?=[市 /])/

const paths = RegionTree.flatMap(province =>
  (province.children ?? []).flatMap(city => (city.children ?? []).map(area => [province.name, city.name, area.name])),
)

/** People write 广东 for 广东省 and 大理州 for 大理白族自治州, but spell the county out. */
function spellings(name: string, level: number) {
  const short = name.replace(/(?:省|市|(?:壮族|回族|维吾尔)?自治区)$/, '').replace(/^(黔.南|..).+自治州$/, '$1州')
  return level < 2 && short.length > 1 ? [name, short] : [name]
}

/** How much of a path the text names from `start` on; levels may be left out. */
function readPath(text: string, start: number, path: string[]) {
  let end = start
  let depth = 0
  let letters = 0
  for (const [level, name] of path.entries()) {
    const from = depth && /[ /]/.test(text.charAt(end)) ? end + 1 : end
    const written = spellings(name, level).find(spelling => text.startsWith(spelling, from))
    if (!written) continue
    end = from + written.length
    depth = level + 1
    letters += written.length
  }
  return { start, end, letters, names: path.slice(0, depth) }
}

/** The longest naming of a region, unless it fits several, as 朝阳区 does. */
function findRegion(text: string) {
  const readings = paths.flatMap(path =>
    path
      .map(name => text.indexOf(name.slice(0, 2)))
      .filter(start => start >= 0)
      .map(start => readPath(text, start, path)),
  )
  const most = Math.max(3, ...readings.map(({ letters }) => letters))
  const best = readings.filter(({ letters }) => letters === most)
  return new Set(best.map(({ names }) => names.join())).size === 1 ? best[0] : undefined
}

const wordsOf = (text: string) => text.split(' ').filter(Boolean)
const isName = (word: string) => personName.test(word) && !placeName.test(word)

/** Splits a pasted text into the parts of an address; what it does not hold is empty. */
export function parseAddress(pasted: string) {
  // Input methods also give the wide forms of digits.
  const written = pasted.normalize('NFKC')
  const phone = mobile.exec(written)?.slice(2).join('') ?? ''
  const text = written
    .replace(mobile, '$1 ')
    .replace(/[,，;；。、]/g, ' ')
    .replace(labels, ' ')
    .replace(/[\s:：]+/g, ' ')
    .replace(namedTwice, '$1')
  const region = findRegion(text)
  const before = wordsOf(text.slice(0, region?.start))
  const after = region ? wordsOf(text.slice(region.end)) : []
  const name = [...before, ...[...after].reverse()].find(isName) ?? ''
  const [province = '', city = '', area = ''] = region?.names ?? []
  const rest = [...before, ...after].filter(word => word !== name).join(' ')
  const isDetail = !!region || placeSign.test(rest)
  // Names that are long or foreign are known only by standing alone.
  return { name: name || (isDetail ? '' : rest), phone, province, city, area, detail: isDetail ? rest : '' }
}
