/*
 * Stores buyers' reviews of goods and links the buyer's own ones to the order lines they are
 * about. Saving a review marks the order line and adds the review, and the list of order lines
 * uses that mark to separate reviewed from open ones. The types of the reviews are handed to the
 * goods module, which computes its rating counts from them.
 */
import * as api from '@/api/shopMemberEvaluation'
import * as orderApi from '@/api/shopOrder'
import { storedFiles } from '@/common/files'
import { specValues } from '@/features/mall/specs'
import {
  at,
  collection,
  mediaList,
  mentions,
  now,
  page,
  people,
  picturePath,
  refuse,
  resource,
  steps,
  uploadedMedia,
} from '../kit'
import { countReviewsBy, sampleSku, skuLine } from './shopGoods'
import { isReviewable, ordersOf } from './shopOrder'
import { orders, type Line } from './shopOrderSamples'

/**
 * The type is 1 for good, 2 for middling and 3 for bad. The orderItemId is null for samples that
 * belong to no order in the collection.
 */
interface Review extends api.MallEvaluation {
  goodsId: string
  orderItemId: string | null
  type: number
}

/**
 * Takes order lines and the result of skuLine alike, since both have these three fields. The attr
 * joins the chosen values with spaces and is null if there are none.
 */
const about = ({ goodsId, goodsName, simpleSpecs }: Pick<Line, 'goodsId' | 'goodsName' | 'simpleSpecs'>) => ({
  goodsId,
  goodsName,
  attr: specValues(simpleSpecs).join(' ') || null,
})
const photos = (subjects?: string[]) => mediaList(subjects, 'square')

type Sample = [
  goods: number,
  by: keyof typeof people,
  stars: number,
  content: string | null,
  subjects?: string[],
  reply?: string,
]

const samples: Sample[] = [
  [
    0,
    'chen',
    5,
    '豆子很新鲜，柑橘香很明显，现在每天早上都在茶水间冲一壶。',
    ['hot-beverage', 'beans 2', 'hot-beverage croissant 3'],
    '谢谢喜欢！建议 92 度水温，风味最好。',
  ],
  [0, 'zhou', 5, null],
  [0, 'jiang', 3, '味道不错，就是对我来说偏酸，希望出深烘的。', [], '深烘豆下个月上架，欢迎再来尝尝。'],
  [0, 'su', 2, '包装袋的封口条是坏的，只好换了个罐子装。', ['jar']],
  [1, 'zhou', 5, '真的有番茄味，中午下单，下班前就送到了工位。', ['tomato 2', 'green-salad']],
  [3, 'chen', 5, '早上泡上，午饭后喝刚刚好。'],
  [5, 'jiang', 4, '纸张顺滑，钢笔不洇。'],
  [6, 'chen', 5, '坐一下午腰也不酸了，给组里又订了两个。', ['seat 2']],
  [8, 'su', 5, '按键几乎没有声音，手感也好。'],
  [9, 'zhou', 5, '早上装的热水，下午还是烫的。', ['cup-with-straw 2']],
  [10, 'chen', 4, '叶子很精神，比想象中小一点。', ['potted-plant 2'], '放在散光处，两个月就会长出新叶。'],
  [11, 'jiang', 5, '台风天也没有被吹翻。'],
  [13, 'su', 5, '干得快，也不掉毛。'],
]

const ownWords = ['回购第三次了，同事都来问链接。', null, '园区内当天送达，很方便。']

/**
 * Two sources are joined: the written samples, whose type follows from the stars (4 and 5 good, 3
 * middling, fewer bad), and one review for each sample order line already marked as reviewed.
 * Without the second, those lines would show as reviewed with no review to display.
 */
const reviews = collection<Review>('shopReview', () => [
  ...samples.map(([goods, by, goodsStar, content, subjects, replyContent = null], index) => ({
    ...about(skuLine(sampleSku(goods))),
    orderItemId: null,
    type: goodsStar > 3 ? 1 : goodsStar === 3 ? 2 : 3,
    goodsStar,
    content,
    memberPhone: people[by].phone,
    headPortrait: by === 'su' ? null : picturePath(people[by].name, 'face'),
    mediaList: photos(subjects),
    replyContent,
    replyMediaList: index ? null : photos(['teapot']),
    createTime: at(-1 - index, '12:40'),
  })),
  ...orders.rows
    .flatMap(({ orderItems }) => orderItems.filter(line => line.evaluateStatus))
    .map((line, index) => ({
      ...about(line),
      orderItemId: line.id,
      type: 1,
      goodsStar: 5,
      content: ownWords[index % ownWords.length],
      memberPhone: people.lin.phone,
      headPortrait: picturePath(people.lin.name, 'face'),
      mediaList: index ? null : photos(['hot-beverage 2', 'beans']),
      replyContent: index ? null : '感谢一直以来的支持！',
      replyMediaList: null,
      createTime: at(-9 - index, '19:15'),
    })),
])

// The function reads the collection on each call, so a review counts towards the grade as soon as
// it is saved.
countReviewsBy(goodsId => reviews.where({ goodsId }).map(({ type }) => type))

resource(api, {
  findList: ({ input }) => page(reviews.where({ goodsId: input.goodsId, type: input.type }), input),
  save: ({ me, input }) => {
    const { type, goodsStar, serviceStar, deliveryStar, orderItemId } = input
    // The line is searched only in the caller's own reviewable orders, so an id from elsewhere is
    // refused like an unknown one.
    const lines = ordersOf(me)
      .filter(isReviewable)
      .flatMap(({ orderItems }) => orderItems)
    const line = lines.find(({ id }) => id === orderItemId) ?? refuse('该商品当前不能评价')
    if (line.evaluateStatus) refuse('该商品已经评价过了')
    // A missing rating fails as well, because comparisons with undefined are false.
    const isRated = [goodsStar, serviceStar, deliveryStar].every(stars => stars >= 1 && stars <= 5)
    if (![1, 2, 3].includes(type) || !isRated) refuse('请完成评分')
    // This changes the line within the stored order. It blocks a second review and moves the line
    // to the reviewed list.
    line.evaluateStatus = 1
    reviews.add({
      ...about(line),
      orderItemId,
      type,
      goodsStar,
      content: input.content || null,
      memberPhone: me.phone,
      headPortrait: storedFiles(me.headPortrait)[0]?.url ?? null,
      mediaList: uploadedMedia(input.medias),
      replyContent: null,
      replyMediaList: null,
      createTime: now(),
    })
  },
})

// This call belongs to the order API but is answered here because it needs the reviews.
resource(orderApi, {
  findOrderItemList: ({ me, input }) => {
    const isReviewed = Number(input.evaluateStatus) === 1
    const lines = ordersOf(me)
      .filter(order => mentions(input.keyword, order.id) && (isReviewed || isReviewable(order)))
      .flatMap(({ orderItems }) => orderItems.filter(line => !!line.evaluateStatus === isReviewed))
      .map(line => ({ ...line, evaluationInfo: reviews.where({ orderItemId: line.id })[0] ?? null }))
    return page(lines, input)
  },
})

steps('商品评价', reviews, ({ goodsName, content }) => `${goodsName}：${content ?? '默认好评'}`, {
  回复: {
    // A reply can be given once, and only to reviews that are linked to an order line.
    when: ({ orderItemId, replyContent }) => !!orderItemId && !replyContent,
    ask: '回复内容',
    run: (review, text) => void (review.replyContent = text),
  },
})
