/*
 * Turns the sample shelves into goods with SKUs and answers for their prices, stock and
 * categories. Other modules find a SKU by its skuSn, check their lines with checkLines, and then
 * take stock or give it back. Quantities are changed on the stored SKUs themselves, so each later
 * lookup sees them. Ratings come from a function that is set from outside and are counted anew on
 * each read.
 */
import * as categoryApi from '@/api/shopCategory'
import * as api from '@/api/shopGoods'
import { fenText, toFen } from '@/common/money'
import {
  collection,
  idOf,
  mediaList,
  mentions,
  menuEntry,
  numberOf,
  orNull,
  page,
  picture,
  refuse,
  resource,
  statusStep,
  steps,
} from '../kit'
import { sampleCategories, sampleGoods, type SampleGoods } from '../shelves'

/**
 * The rating fields are left out because they are computed by withReviews and not stored.
 */
interface Goods extends Omit<api.MallGoods, 'grade' | 'goodCount' | 'midCount' | 'badCount'> {
  category: string
  skuList: api.GoodsSku[]
}

/** A SKU and how many pieces of it somebody buys. */
export interface Pieces {
  skuSn: string
  buyCount: number
}

/**
 * Only the first subject is tested. Goods without a picture pass undefined first, followed by
 * texts built from it, and must still get null.
 */
const mediaOf = (...subjects: string[]) => (subjects[0] ? mediaList(subjects, 'square') : null)

function toGoods(sample: SampleGoods, index: number): Goods {
  const { goodsName, subject, sellingPoint, unit, price, category } = sample
  const id = idOf(`goods/${index}`)
  // Goods without groups get a single group with the unit as its only value, so they too have
  // exactly one SKU.
  const groups = Object.entries(sample.groups ?? { 规格: { [unit]: 0 } })
  // Builds each combination of one value per group, with the last group changing fastest. Groups
  // of black and white, then S and L, give black S, black L, white S and white L. The order
  // matters, since the SKU numbers follow from it.
  const choices = groups.reduce<[value: string, surcharge: number][][]>(
    (begun, [, values]) => begun.flatMap(choice => Object.entries(values).map(value => [...choice, value])),
    [[]],
  )
  const skuList = choices.map((choice, place) => {
    const values = choice.map(([value]) => value)
    // The number combines the goods and the place of the choice: goods 5 at place 2 give YG100603.
    // Reordering the samples or their groups therefore changes the numbers.
    const skuSn = `YG${1001 + index}${String(place + 1).padStart(2, '0')}`
    // The price is the base plus the surcharge of each chosen value, added in fen to avoid
    // rounding errors. Stock is looked up by the values joined with commas, and a stock of 0 is
    // kept because only a missing entry gets the computed quantity.
    return {
      id: idOf(`sku/${skuSn}`),
      goodsId: id,
      skuSn,
      price: fenText(choice.reduce((fen, [, surcharge]) => fen + toFen(surcharge), toFen(price))),
      quantity: sample.stock?.[values.join()] ?? 20 + (numberOf(skuSn) % 80),
      specList: JSON.stringify(values.map(specValue => ({ specValue }))),
      simpleSpecs: JSON.stringify(values),
      mediaList: mediaOf(subject && place ? `${subject} ${place}` : subject),
    }
  })
  const intro =
    `<h3>${goodsName}</h3><p>${sellingPoint}。园区商城自营，每一批都由同事先试过再上架。</p>` +
    '<h3>配送与售后</h3><ul><li>工作日 16:00 前下单，当天发出，全场包邮</li><li>商品有问题，可在订单中申请退款或退货</li></ul>'
  // The price here is the base price without surcharges. Note that valid is 0 for goods on sale
  // and 1 for withdrawn ones.
  return {
    id,
    goodsName,
    sellingPoint,
    unit,
    price,
    category,
    skuList,
    tagPrice: sample.tagPrice ?? null,
    mediaList: mediaOf(subject, `${subject} 7`, `${subject} 8`),
    intro: subject ? intro : null,
    params: JSON.stringify(
      groups.map(([name, values]) => ({ name, spec_values: Object.keys(values).map(value => ({ value })) })),
    ),
    buyLimit: sample.buyLimit ?? null,
    valid: sample.isWithdrawn ? 1 : 0,
  }
}

export const goods = collection<Goods>('goods', () => sampleGoods.map(toGoods))

export const sampleSku = (goodsIndex: number, skuIndex = 0) =>
  goods.get(idOf(`goods/${goodsIndex}`)).skuList[skuIndex].skuSn

/**
 * Returns the stored objects and not copies, which takeStock and returnStock rely on. An unknown
 * SKU is refused, so callers need no check of their own.
 */
export function findSku(skuSn: string) {
  for (const row of goods.rows) {
    const sku = row.skuList.find(one => one.skuSn === skuSn)
    if (sku) return { goods: row, sku }
  }
  return refuse('商品不存在或已被删除')
}

/** The fields of a SKU that a line of a cart or an order shows. */
export function skuLine(skuSn: string) {
  const { goods: row, sku } = findSku(skuSn)
  const { goodsId, price, simpleSpecs, mediaList } = sku
  return { goodsId, skuSn, goodsName: row.goodsName, price, simpleSpecs, mediaList }
}

const piecesOf = (lines: readonly Pieces[]) => lines.reduce((sum, { buyCount }) => sum + buyCount, 0)

/**
 * Refuses an empty list, withdrawn goods, an invalid number of pieces, and more pieces than the stock or the `buyLimit`
 * of the goods allows.
 */
export function checkLines(lines: readonly Pieces[] | null | undefined) {
  if (!lines?.length) refuse('请选择商品')
  for (const { skuSn, buyCount } of lines) {
    const { goods: row, sku } = findSku(skuSn)
    if (!Number.isInteger(buyCount) || buyCount < 1) refuse('购买数量有误')
    if (row.valid === 1) refuse(`${row.goodsName}已下架`)
    // Lines with the same SKU are added up first: two lines of 3 pieces are refused for a stock of
    // 5, although each would fit alone.
    if (piecesOf(lines.filter(line => line.skuSn === skuSn)) > sku.quantity) refuse(`${row.goodsName}库存不足`)
    // The limit applies to the goods as a whole, so pieces of its other SKUs count as well.
    const ofGoods = lines.filter(line => findSku(line.skuSn).goods === row)
    if (row.buyLimit && piecesOf(ofGoods) > row.buyLimit) refuse(`${row.goodsName}限购${row.buyLimit}件`)
  }
}

export function takeStock(lines: readonly Pieces[]) {
  // All lines are checked before the first quantity changes, so a refusal leaves the stock as it
  // was.
  checkLines(lines)
  for (const { skuSn, buyCount } of lines) findSku(skuSn).sku.quantity -= buyCount
}

/**
 * Nothing is checked here, so pieces can also go back to goods that have been withdrawn in the
 * meantime.
 */
export function returnStock(lines: readonly Pieces[]) {
  for (const { skuSn, buyCount } of lines) findSku(skuSn).sku.quantity += buyCount
}

/**
 * Until countReviewsBy is called, goods simply have no ratings.
 */
let verdictsOn = (_goodsId: string): number[] => []

/**
 * Sets the function that returns the buyers' ratings of goods: 1 good, 2 middling, 3 bad. shopMemberEvaluation.ts has
 * this function, but cannot be imported here: the two files would import each other.
 */
export function countReviewsBy(verdicts: typeof verdictsOn) {
  verdictsOn = verdicts
}

function withReviews(row: Goods): api.MallGoods {
  const verdicts = verdictsOn(row.id)
  const [goodCount, midCount, badCount] = [1, 2, 3].map(type => verdicts.filter(one => one === type).length)
  // The share of good ratings in whole percent: ratings 1, 1, 2 and 3 give 50%. Without ratings
  // the grade is null, which also avoids a division by zero.
  const grade = verdicts.length ? `${Math.round((100 * goodCount) / verdicts.length)}%` : null
  return { ...row, goodCount, midCount, badCount, grade }
}

const categoryId = (name: string) => idOf(`goods-category/${name}`)

resource(api, {
  findById: ({ id }) => withReviews(goods.get(id)),
  findPageList: ({ input, text }) => {
    const keyword = text('keyword')
    // The keyword may be a search text or the exact id of a category, so one parameter serves both
    // searching and browsing.
    const matches = ({ goodsName, category }: Goods) =>
      mentions(keyword, goodsName, category) || categoryId(category) === keyword
    // Withdrawn goods are missing from the list, but findById still returns them.
    return page(goods.where({ valid: 0 }).filter(matches).map(withReviews), input)
  },
})

type Branch = { [name: string]: Branch | string }

/**
 * A text below a name is the picture subject of a last-level category; an object holds further
 * categories and is resolved by recursion.
 */
const categoriesOf = (branch: Branch): categoryApi.MallCategory[] | null =>
  orNull(
    Object.entries(branch).map(([name, below]) => ({
      id: categoryId(name),
      name,
      mediaList: typeof below === 'string' ? mediaOf(below) : null,
      children: typeof below === 'string' ? null : categoriesOf(below),
    })),
  )

resource(categoryApi, { list: () => categoriesOf(sampleCategories) })

const stockUp = (quantity: number) => (row: Goods) => row.skuList.forEach(sku => Object.assign(sku, { quantity }))

// Restocking is offered as soon as one SKU is out, but sets all SKUs of the goods to 50, including
// those that had more.
steps(
  '商城商品',
  goods,
  row => row.goodsName,
  {
    下架: statusStep('valid', 0, 1),
    上架: statusStep('valid', 1, 0),
    售罄: { when: row => row.skuList.some(sku => sku.quantity), run: stockUp(0) },
    补货: { when: row => row.skuList.some(sku => !sku.quantity), run: stockUp(50) },
  },
  { isTool: true },
)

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
