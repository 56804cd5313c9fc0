/** An article that the mall sells. */
export interface SampleGoods {
  goodsName: string
  /**
   * The names of one to three drawings for its picture, separated by spaces; empty for goods without a picture. `npm
   * run subjects` lists the drawings.
   */
  subject: string
  sellingPoint: string
  unit: string
  price: string
  tagPrice?: string
  category: string
  /**
   * The groups from which the buyer chooses one value each, such as 颜色. Each value is mapped to its surcharge in yuan.
   */
  groups?: Record<string, Record<string, number>>
  /**
   * The pieces in stock, by SKU. The key consists of the values that the buyer chooses, such as `意式粉,500 g`. A SKU that
   * is not listed here has plenty.
   */
  stock?: Record<string, number>
  buyLimit?: number
  isWithdrawn?: boolean
}

type Extras = Pick<SampleGoods, 'tagPrice' | 'groups' | 'stock' | 'buyLimit' | 'isWithdrawn'>

const item = (line: string, extras: Extras = {}): SampleGoods => {
  const [category, goodsName, subject, sellingPoint, unit, price] = line.split('|')
  return { category, goodsName, subject, sellingPoint, unit, price, ...extras }
}

/** Add new goods at the end, since other samples refer to goods by their index in this list. */
export const sampleGoods = [
  item('咖啡|手冲咖啡豆 埃塞俄比亚|hot-beverage beans|中浅烘焙，柑橘与茉莉花香|250 g|68.00', {
    tagPrice: '88.00',
    groups: { 研磨: { 整豆: 0, 手冲粉: 0, 意式粉: 0 }, 规格: { '250 g': 0, '500 g': 58 } },
    stock: { '意式粉,500 g': 0 },
  }),
  item('蔬菜|屋顶农场番茄|tomato|今早采摘|500 g|12.80', { buyLimit: 5 }),
  item('面包|全麦核桃吐司|bread|每天下午四点出炉|一条|18.00', {
    tagPrice: '22.00',
    groups: { 切法: { 切片: 0, 整条: 0 } },
  }),
  item('茶饮|桂花乌龙冷泡茶|teacup-without-handle blossom|十包装，冷水即泡|一盒|39.90'),
  item('零食|低糖坚果能量棒|chocolate-bar peanuts|加班也有好能量|六支|29.90', {
    tagPrice: '36.00',
    groups: { 口味: { 海盐黑巧: 0, 蔓越莓: 0, 花生: 0 } },
  }),
  item('本册|再生纸笔记本|notebook-with-decorative-cover pencil|封面来自园区回收的咖啡纸杯|三本|26.00', {
    groups: { 内页: { 横线: 0, 方格: 0 }, 尺寸: { A5: 0, B5: 6 } },
  }),
  item('坐具|人体工学腰靠|seat|久坐一天也轻松|一个|129.00', { tagPrice: '169.00' }),
  item('包袋|云谷帆布袋||装得下 16 寸电脑|一个|45.00'),
  item('键鼠|静音无线鼠标|computer-mouse|会议室里也不打扰别人|一个|79.00', {
    tagPrice: '99.00',
    groups: { 颜色: { 云白: 0, 石墨: 0 } },
  }),
  item('水杯|园区联名保温杯|cup-with-straw|热饮六小时仍然烫口|450 ml|89.00', {
    tagPrice: '119.00',
    groups: { 颜色: { 燕麦: 0, 雾蓝: 0, 松绿: 0 } },
    stock: { 松绿: 3 },
  }),
  item('绿植|桌面绿植 龟背竹|potted-plant|带自吸水花盆|一盆|35.00'),
  item('雨具|折叠晴雨伞|umbrella|一键开合，抗风八级|一把|59.00', { tagPrice: '79.00' }),
  item('香薰|手工香薰蜡烛|candle|雪松与白茶|180 g|66.00'),
  item('运动|运动速干毛巾|scarf running-shoe|健身房同款|两条|32.00', { tagPrice: '40.00' }),
  item('运动|夜跑团速干T恤|t-shirt|反光印花，夜里也看得见|一件|69.00', {
    groups: { 颜色: { 松绿: 0, 雾蓝: 0 }, 尺码: { S: 0, M: 0, L: 0 } },
    stock: { '松绿,L': 0, '雾蓝,S': 0 },
  }),
  item('水果|云谷蜜橘|tangerine|皮薄多汁，下周二补货|2.5 kg|19.90', { stock: { '2.5 kg': 0 } }),
  item('零食|中秋流心月饼礼盒|moon-cake|奶黄与桂花两味|八枚|128.00', { isWithdrawn: true }),
  item('水果|高山脆甜苹果|red-apple|产地直发，果径 80 mm|六个|24.90'),
  item('耳机|头戴降噪耳机|headphone|开放工位里的一间静室|一副|299.00', { tagPrice: '369.00', buyLimit: 2 }),
  item('书写|黄铜钢笔|fountain-pen|附两支墨囊|一支|58.00', { groups: { 笔尖: { EF: 0, F: 0 } } }),
]

/**
 * The mall's categories in three levels. A category of the third level is mapped to the name of its drawing, or to an
 * empty text if it has none.
 */
export const sampleCategories: Record<string, Record<string, Record<string, string>>> = {
  食品饮料: {
    冲调饮品: { 咖啡: 'hot-beverage', 茶饮: 'teacup-without-handle' },
    烘焙零食: { 面包: 'bread', 零食: 'chocolate-bar' },
    新鲜果蔬: { 蔬菜: 'tomato', 水果: 'red-apple' },
  },
  办公文具: {
    纸笔: { 本册: 'notebook-with-decorative-cover', 书写: 'fountain-pen' },
    工位好物: { 坐具: 'seat', 键鼠: 'computer-mouse', 耳机: 'headphone' },
  },
  居家生活: {
    日用: { 水杯: 'cup-with-straw', 雨具: 'umbrella', 包袋: '' },
    桌面: { 绿植: 'potted-plant', 香薰: 'candle' },
    家纺: {},
  },
  运动户外: { 健身跑步: { 运动: 'running-shoe' } },
}
