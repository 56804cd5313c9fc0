import * as api from '@/api/shopGoods'
import { collection, idOf, menuEntry, page, picture, picturePath, resource } from '../kit'

interface Goods extends api.GoodsRow {
  category: string
}

type Sample = [
  goodsName: string,
  subject: string,
  sellingPoint: string,
  unit: string,
  price: string,
  tagPrice?: string,
  grade?: string,
]

const samples: Record<string, Sample[]> = {
  食品: [
    ['手冲咖啡豆 埃塞俄比亚', 'hot-beverage beans', '中浅烘焙，柑橘与茉莉花香', '250 g', '68.00', '88.00', '98%'],
    ['屋顶农场番茄', 'tomato', '今早采摘', '500 g', '12.80', undefined, '99%'],
    ['全麦核桃吐司', 'bread', '每天下午四点出炉', '一条', '18.00', '22.00'],
    ['桂花乌龙冷泡茶', 'teacup-without-handle blossom', '十包装，冷水即泡', '一盒', '39.90', undefined, '96%'],
    ['低糖坚果能量棒', 'chocolate-bar peanuts', '加班也有好能量', '六支', '29.90', '36.00', '95%'],
  ],
  办公: [
    [
      '再生纸笔记本',
      'notebook-with-decorative-cover pencil',
      '封面来自园区回收的咖啡纸杯',
      '三本',
      '26.00',
      undefined,
      '97%',
    ],
    ['人体工学腰靠', 'seat', '久坐一天也轻松', '一个', '129.00', '169.00', '94%'],
    ['云谷帆布袋', '', '装得下 16 寸电脑', '一个', '45.00'],
    ['静音无线鼠标', 'computer-mouse', '会议室里也不打扰别人', '一个', '79.00', '99.00', '93%'],
  ],
  生活: [
    ['园区联名保温杯', 'cup-with-straw', '热饮六小时仍然烫口', '450 ml', '89.00', '119.00', '98%'],
    ['桌面绿植 龟背竹', 'potted-plant', '带自吸水花盆', '一盆', '35.00', undefined, '96%'],
    ['折叠晴雨伞', 'umbrella', '一键开合，抗风八级', '一把', '59.00', '79.00', '95%'],
    ['手工香薰蜡烛', 'candle', '雪松与白茶', '180 g', '66.00'],
    ['运动速干毛巾', 'scarf running-shoe', '健身房同款', '两条', '32.00', '40.00', '97%'],
  ],
}

/** Home banners lead to the first of them. */
export const goods = collection<Goods>('goods', () =>
  Object.entries(samples).flatMap(([category, rows]) =>
    rows.map(([goodsName, subject, sellingPoint, unit, price, tagPrice, grade]) => ({
      goodsName,
      sellingPoint,
      unit,
      price,
      tagPrice,
      grade,
      category,
      mediaList: subject ? [{ mediaUrl: picturePath(subject, 'square') }] : null,
    })),
  ),
)

const categoryId = (name: string) => idOf(`goods-category/${name}`)

resource(api, {
  findPageList: ({ input }) => {
    const { keyword = '' } = input
    return page(
      goods.rows.filter(({ goodsName, category }) => goodsName.includes(keyword) || categoryId(category) === keyword),
      input,
    )
  },
})

const parent = 'tabBars_home-modules_replace-mall'
menuEntry(
  { parent, menuCode: 'special-mall_classification_index', text: '分类' },
  { parent, menuCode: 'special-mall_classification_search', text: '搜索' },
  { parent, menuCode: 'special_mall_shopping_cart_index', text: '购物车' },
  { parent, menuCode: 'special_mall_classification_account', text: '我的' },
  { parent, menuCode: 'special-mall_classification_records', text: '商品' },
  {
    parent,
    menuCode: 'special-mall_discount_index',
    text: '领券中心',
    iconImg: picture('券', 'logo'),
  },
)
