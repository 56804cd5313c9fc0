/*
 * Builds the announcements that the areas start with: notices, news, district news and carousel
 * banners. `notice`, `news` and `banner` each set what is typical of their kind and pass the rest
 * to `announcement`, which fills in the defaults. At every stage the caller's `rest` is spread
 * last, so a sample can change any field, such as its area or link.
 */
import type { TenantAnnouncement } from '@/api/tenantAnnouncement'
import { areaIds, article, at, collection, idOf, lately, mainAreas, people, picture, poster } from '../kit'
import { activityId } from './activity'

/**
 * Stores the ids of readers in `readBy` in place of `isRead`, which differs from user to user.
 */
export type Announcement = Omit<TenantAnnouncement, 'isRead'> & {
  areaId: string
  /**
   * The kind of announcement: '1' for notices, '2' for news, '3' for district news and '4' for
   * carousel banners.
   */
  dicId: string
  /**
   * Only for an announcement in a carousel: 0 for the carousel on the home page, 1 above the door code, 2 in the staff
   * club.
   */
  position?: number
  /** 2 for a notice that only the tenants of apartments see. */
  displayLocation?: number
  /**
   * The monthly reports list everybody in `people` here, so they start as read by all sample
   * users.
   */
  readBy: string[]
}

const askUs = '详情请咨询园区服务中心，服务时间为工作日 9:00 至 18:00。'

/**
 * The id combines area, kind, position and title, because one title can occur in several areas:
 * 滨水绿道全线贯通 exists in three and needs three ids. It reads these from `rest`, before defaults apply,
 * so passing a default value explicitly also changes the id. The view count follows from the
 * title: nine characters give 120 + 9 × 17 = 273.
 */
const announcement = (
  informationName: string,
  releaseTime: string,
  rest: Partial<Announcement> = {},
): Announcement => ({
  id: idOf(`announcement/${rest.areaId}/${rest.dicId}/${rest.position}/${informationName}`),
  areaId: areaIds.yungu,
  dicId: '2',
  informationName,
  releaseTime,
  subtitle: null,
  cover: null,
  createTime: releaseTime,
  isOutLink: 0,
  linkUrl: null,
  infoType: null,
  relateId: null,
  viewCount: 120 + informationName.length * 17,
  readBy: [],
  informationContent: article(`${informationName}。`, askUs),
  ...rest,
})

const notice = (name: string, time: string, rest: Partial<Announcement> = {}) =>
  announcement(name, time, { dicId: '1', ...rest })
/**
 * An empty `subject` leaves out both the cover and the picture inside the article. The kind stays
 * at the default '2' unless `rest` changes it, as `district` does.
 */
export const news = (name: string, subject: string, time: string, story: string, rest: Partial<Announcement> = {}) =>
  announcement(name, time, {
    cover: subject ? picture(subject) : null,
    informationContent: subject ? article(story, [subject], askUs) : article(story, askUs),
    ...rest,
  })
const district = { dicId: '3' }
/**
 * Banners share one release time, so `position` and the area are what tell the carousels apart.
 * The poster carries both the title and `line`.
 */
const banner = (name: string, line: string, subject: string, position: number, rest: Partial<Announcement> = {}) =>
  announcement(name, at(-5, '10:00'), { dicId: '4', position, cover: poster(subject, name, line), ...rest })

/**
 * With `isOutLink` 1, `relateId` names an activity; with 2, `linkUrl` holds the target. The four
 * district stories are repeated for three areas, making twelve rows, and two apartment notices for
 * both main areas. Monthly reports count down as they age: month 0 is issue 11, ten days old, and
 * month 10 is issue 1, 310 days old. The volunteer notice, at 350 days, is older than all of them.
 */
export const announcements = collection<Announcement>('announcement', () => [
  notice('3 号楼 B1 停车场本周四 22:00 起清洗地面', lately('08:30'), {
    informationContent: article(
      '为保持停车场整洁，本周四 22:00 至次日 6:00 清洗 3 号楼 B1 停车场地面。',
      '请提前将车辆停放到 1 号楼停车场，期间停车免费。',
    ),
  }),
  notice('周五 9:30 举行消防演练，听到警报请从楼梯疏散', at(-1, '16:00')),
  notice('1 号楼西侧电梯检修，预计两天', at(-3, '09:10')),
  notice('访客停车优惠调整说明', at(-9, '11:00')),
  notice('公寓上月水电账单已出', at(-2, '10:00'), { displayLocation: 2 }),
  notice('湖畔码头夜间灯光秀，21:30 后请走东门', lately('09:00'), { areaId: areaIds.hupan }),

  news(
    '云谷园区获评年度绿色低碳示范园区',
    'trophy deciduous-tree sun',
    lately('09:20'),
    '经过三年改造，园区八栋楼的屋顶全部铺上了光伏板，雨水回收用于绿化浇灌，单位面积能耗下降了两成。评审组认为，这套做法值得在全市推广。',
    {
      subtitle: '屋顶光伏每年发电 210 万度',
    },
  ),
  news(
    '中央草坪改造完成，新增 60 个户外办公位',
    'deciduous-tree laptop',
    at(-1, '15:40'),
    '草坪东侧的树荫下新添了十五张长桌，不用预约，先到先坐。傍晚六点后灯串亮起，也欢迎来这里开个小会。',
    {
      subtitle: '每张桌子都有电源和网络',
    },
  ),
  news(
    '青禾生物完成 B 轮融资，研发中心落户 5 号楼',
    'microscope chart-increasing',
    at(-2, '10:05'),
    '本轮融资将用于建设两千平方米的研发中心，预计明年春天启用，届时新增研发岗位八十个。',
  ),
  news(
    '园区接驳巴士增开早高峰班次',
    'bus bus-stop',
    at(-4, '17:30'),
    '工作日 7:40 至 9:30，接驳巴士由每 15 分钟一班加密到每 8 分钟一班，出示园区码即可免费乘坐。',
    { subtitle: '地铁站 B 口每 8 分钟一班' },
  ),
  news(
    '一小时看懂人才公寓申请',
    '',
    at(-6, '14:00'),
    '谁能申请、要哪些材料、多久能入住？本周五中午，住房服务专员在 1 号楼路演厅当面解答。',
  ),
  news(
    '咖啡吧换上秋季菜单',
    'hot-beverage croissant maple-leaf',
    at(-8, '11:15'),
    '桂花拿铁和栗子可颂回来了。自带杯子，每杯再减三元。',
  ),
  news(
    '创意园旧厂房改建为展览空间',
    'framed-picture factory',
    lately('10:00'),
    '红砖墙和行车梁都留了下来，首场展览讲的正是这座厂房的六十年。',
    { areaId: areaIds.hupan },
  ),
  news(
    '十二位插画师入驻湖畔工作室',
    'artist-palette crayon',
    at(-3, '16:20'),
    '工作室每周六下午对外开放，可以看原稿，也可以坐下来画一张。',
    { areaId: areaIds.hupan },
  ),
  news('秋季开放周开始报名', 'balloon maple-leaf', at(-9, '10:00'), '', {
    subtitle: '点击查看活动',
    isOutLink: 1,
    infoType: '0',
    relateId: activityId('秋季开放周'),
  }),
  ...Object.values(areaIds).flatMap(areaId => [
    news(
      '跨江大桥合龙，到机场只要二十分钟',
      'bridge-at-night',
      at(-2, '09:00'),
      '大桥全长 3.2 公里，双向六车道，两侧设有骑行道，计划明年五月通车。',
      { ...district, areaId, subtitle: '计划明年五月通车' },
    ),
    news(
      '片区新增两所公办学校',
      'school backpack',
      at(-5, '14:30'),
      '两所九年一贯制学校共提供学位 4320 个，园区企业员工的子女可凭在职证明申请。',
      { ...district, areaId, subtitle: '员工子女可就近入学' },
    ),
    news(
      '科技创新专项资金开始申报',
      '',
      at(-7, '11:00'),
      '单个项目最高资助三百万元，申报材料请在月底前交到企业服务中心。',
      { ...district, areaId },
    ),
    news(
      '滨水绿道全线贯通',
      'person-biking deciduous-tree',
      at(-12, '16:10'),
      '十八公里的绿道串起五座公园，沿途每两公里设一处驿站。',
      { ...district, areaId, subtitle: '十八公里串起五座公园' },
    ),
  ]),
  news(
    '新城服务中心启用',
    'office-building balloon',
    at(-2, '09:30'),
    '工商、社保、人才三类业务在一个窗口就能办完，中午不休息。',
    { areaId: areaIds.xincheng, subtitle: '一个窗口办完三类业务' },
  ),
  news(
    '新城食堂二楼开业',
    'steaming-bowl dumpling',
    at(-4, '11:40'),
    '新增面档、轻食和粤式烧腊三个档口，晚餐供应到八点。',
    { areaId: areaIds.xincheng },
  ),
  news('城市半程马拉松招募园区方阵', 'person-running sports-medal', at(-6, '10:00'), '', {
    areaId: areaIds.xincheng,
    subtitle: '前往赛事官网了解详情',
    isOutLink: 2,
    linkUrl: '/sandbox/site/marathon/entry',
  }),
  notice('新城 A 座大堂本周末更换闸机', at(-2, '09:00'), { areaId: areaIds.xincheng }),
  ...Array.from({ length: 11 }, (_, month) =>
    notice(`新城月报第 ${11 - month} 期`, at(-30 * month - 10, '10:00'), {
      areaId: areaIds.xincheng,
      readBy: Object.values(people).map(({ id }) => id),
    }),
  ),
  notice('开放周志愿者长期招募', at(-350, '10:00'), {
    areaId: areaIds.xincheng,
    isOutLink: 1,
    infoType: '0',
    relateId: activityId('秋季开放周'),
  }),
  ...mainAreas.flatMap(areaId => [
    notice('公寓一楼洗衣房新增两台烘干机', at(-6, '10:30'), { areaId, displayLocation: 2 }),
    notice('租金请在每月月底前缴纳，逾期将产生滞纳金', at(-15, '09:00'), { areaId, displayLocation: 2 }),
  ]),
  notice('公寓楼顶水箱清洗，周六上午停水两小时', at(-2, '15:00'), { areaId: areaIds.xincheng, displayLocation: 2 }),

  banner('秋季开放周', '中央草坪 每天十点', 'office-building maple-leaf balloon', 0, {
    isOutLink: 1,
    infoType: '0',
    relateId: activityId('秋季开放周'),
  }),
  banner('人才公寓', '本月开放预约看房', 'house-with-garden key', 0),
  banner('云谷好物', '新城商城满百减二十', 'shopping-bags wrapped-gift', 0, {
    isOutLink: 2,
    linkUrl: `smartcity3_shop_${idOf('goods/0')}`,
  }),
  banner('周边新店', '午餐九折起', 'steaming-bowl dumpling bubble-tea', 0, {
    isOutLink: 2,
    linkUrl: `smartcity3_around_${idOf('provider/0')}`,
  }),
  banner('湖畔艺术节', '周末两天 全园开放', 'artist-palette violin', 0, { areaId: areaIds.hupan }),
  banner('刷码通行', '进出更便捷', 'mobile-phone door', 1),
  banner('邀请访客', '提前发码 到门即入', 'handshake', 1),
])
