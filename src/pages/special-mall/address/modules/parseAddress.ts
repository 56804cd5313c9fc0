import { RegionTree } from './regionTree'

const mobile = /(^|\D)(?:\+?86[- ]?)?(1\d{2})[- ]?(\d{4})[- ]?(\d{4})(?!\d)/
const labels = [
  /(?:收[货件]人|联系人)?(?:联系方式|(?:联系)?(?:手机|电话)号?码?)(?=\s|$)/g,
  /(?:收[货件]人)?(?:所在地区|(?:详细|收[货件]|联系|公司|家庭)?地址)|收[货件]人?信息/g,
]
/** 张三收, but not 代收. */
const addressee = /(^|[^代签])\(?收\)?(?=\s|$)/g
const nameLabel = /(?:收[货件]人|联系人|姓名)+/g
const labelledName = new RegExp(`${nameLabel.source} ?((?:[A-Za-z][A-Za-z. ]*|\\S{1,10})(?!\\S))`)
const surnames =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖萧田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石' +
  '廖贾夏韦付傅方白邹孟熊秦邱江尹薛闫阎段雷侯龙史陶黎贺顾毛郝龚邵钱严覃武戴莫孔向汤常温康施文牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁' +
  '岳翟殷詹申欧耿关兰焦俞左柳甘祝包宁尚符舒阮柯纪梅童凌毕季裴霍涂苗谷盛翁冉骆蓝游辛靳柴蒙鲍喻祁蒲滕屈饶牟艾尤穆卓古冼麦'
const personNames = [
  new RegExp(`^(?:[${surnames}]|欧阳|上官|皇甫|令狐|诸葛|司[徒马])\\p{Script=Han}{1,2}$`, 'u'),
  /^\p{Script=Han}+(?:·\p{Script=Han}+)+$/u,
  /^[A-Z][a-z]+(?: [A-Z][a-z]+)*$/,
]
/** A short word at the very beginning, before the phone number or a label, for which line breaks stand by then. */
const openingWord = /^\s*(\p{Script=Han}{2,4}|[A-Za-z ]+?)\s*\n/u
const placeName = /[省市县区街路村站院店]$/
/** A municipality is province and city in one, so forms name it twice: 北京市 北京市 朝阳区. */
const namedTwice = /(北京|天津|上海|重庆)市?[ /]?\1(?=市?[ /]|市.{2,3}[区县])/

const paths = RegionTree.flatMap(province =>
  (province.children ?? []).flatMap(city => (city.children ?? []).map(area => [province.name, city.name, area.name])),
)

/** People write 广东 for 广东省 and 大理州 for 大理白族自治州, but spell the county out. */
function spellings(name: string, level: number) {
  const short = name.replace(/(?:省|市|(?:壮族|回族|维吾尔)?自治区)$/, '').replace(/^(黔.南|..).+自治州$/, '$1州')
  return level < 2 && short.length > 1 ? [name, short] : [name]
}

/** How much of a path the text names from `start` on; it begins with the level `first`, and later ones may be left out. */
function readPath(text: string, start: number, path: string[], first: number) {
  let end = start
  let depth = 0
  let letters = 0
  for (const [level, name] of path.entries()) {
    if (level < first) continue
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
      .map((name, level) => readPath(text, text.indexOf(name.slice(0, 2)), path, level))
      .filter(({ start }) => start >= 0),
  )
  const most = Math.max(3, ...readings.map(({ letters }) => letters))
  const best = readings.filter(({ letters }) => letters === most)
  return new Set(best.map(({ names }) => names.join())).size === 1 ? best[0] : undefined
}

/** Blanks within a foreign name part no words. */
const wordsOf = (text: string) => text.match(/[A-Za-z]+(?: [A-Za-z]+)+(?!\S)|\S+/g) ?? []
const isPerson = (word: string) => !placeName.test(word) && personNames.some(form => form.test(word))

/** Names mostly stand first or last. */
const findPerson = ([first = '', ...others]: string[]) => [first, ...others.reverse()].find(isPerson)

/**
 * Splits a pasted text into the parts of an address; what it does not hold is empty. The name is what a label says, else
 * a word like a person's name, else the opening word. All that remains is the street, where the user sees it.
 */
export function parseAddress(pasted: string) {
  // Input methods also give the wide forms of digits.
  const written = pasted.normalize('NFKC').replace(/[\s,;。、:|]+/g, ' ')
  const phone = mobile.exec(written)?.slice(2).join('') ?? ''
  const marked = labels
    .reduce((text, label) => text.replace(label, '\n'), written.replace(mobile, '$1\n'))
    .replace(addressee, '$1 ')
  const labelled = labelledName.exec(marked)?.[1]?.trim()
  const text = marked
    .replace(labelledName, ' ')
    .replace(nameLabel, ' ')
    .replace(/[\s/]*\s[\s/]*/g, ' ')
    .replace(namedTwice, '$1')
  const region = findRegion(text)
  const before = wordsOf(text.slice(0, region?.start).replace(/中国 ?$/, ''))
  const after = region ? wordsOf(text.slice(region.end)) : []
  const isOpening = (word: string) => !!region && word === openingWord.exec(marked)?.[1]
  // The first word after the region is the street, though 张江镇 looks like a person.
  const name = labelled ?? findPerson([...before, ...after.slice(1)]) ?? before.find(isOpening) ?? ''
  const [province = '', city = '', area = ''] = region?.names ?? []
  const detail = [...before, ...after].filter(word => word !== name).join(' ')
  return { name, phone, province, city, area, detail }
}
