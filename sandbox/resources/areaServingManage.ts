/*
 * Offers the catalogue of services on several shelves, one for each service code. Each sample on a
 * shelf is turned into an item with a complete HTML article, built from its own texts and from the
 * audience and steps that the whole shelf shares. The stored articles use addresses without a
 * host: `page` adds the host for the app, while the web page of a single service uses them as they
 * are. The road show has no article and links to a page of its own, served at the end.
 */
import { html } from 'hono/html'
import * as api from '@/api/areaServingManage'
import {
  articlePage,
  collection,
  page,
  people,
  picture,
  picturePath,
  plainOperation,
  refuse,
  resource,
  webPage,
} from '../kit'
import { site } from '../kit/site'
import { serviceCodes } from '../menus/catalogue'

/** A service: its title, the names of the drawings on its cover, a description, its terms, and a note. */
type Sample = [string, string | null, string, string | null, string | null]

/**
 * What the services under one code have in common. `kind` is the shape of the picture in the list;
 * the article itself uses a banner on every shelf.
 */
interface Shelf {
  kind: 'banner' | 'cover'
  audience: string[]
  steps: string[]
  samples: Sample[]
}

// prettier-ignore
const shelves: Record<string, Shelf> = {
  [serviceCodes.financing]: {
    kind: 'banner',
    audience: ['在园区注册并实际经营的企业', '企业及实际控制人信用记录良好'],
    steps: ['提交咨询，说明金额与用途', '金融顾问两个工作日内回电', '对接机构，完成尽调与签约'],
    samples: [
      ['科创信用贷', 'bank money-bag', '无需抵押，凭研发投入和纳税记录授信，随借随还。', '最高 500 万元', '年化 3.2% 起'],
      ['云谷天使基金', 'seedling chart-increasing', '投早、投小、投硬科技，面向成立三年以内的团队。', '100 至 800 万元', '股权投资'],
      ['知识产权质押融资', 'light-bulb scroll', '以发明专利或软件著作权质押，评估费由园区补贴一半。', '最高 1000 万元', '最长 3 年'],
      ['每月融资路演', 'megaphone handshake', '八个项目、二十家机构，每月最后一个周四在路演厅见面。', '免费参加', null],
      ['研发设备融资租赁', 'microscope gear', '实验与检测设备先用后付，租期届满可留购。', '首付 10% 起', '1 至 5 年'],
      ['订单贷', 'package receipt', '凭已签订的采购合同提前取得备货资金。', '合同额的 70%', '3 天放款'],
      ['上市辅导计划', 'rocket chart-increasing', '券商、律所和会计师事务所联合坐诊，梳理股改与合规问题。', '每季度一期', null],
      ['跨境结算服务', 'globe-with-meridians credit-card', '多币种账户与汇率避险，适合有出口业务的企业。', '开户免费', null],
      ['研发中断保险', 'shield test-tube', '为关键研发项目的设备损坏与中试失败提供保障。', '保费补贴 40%', null],
      ['人才创业贷', 'graduation-cap money-bag', '面向已获认定的高层次人才所创办的企业。', '最高 300 万元', '贴息两年'],
      ['产业并购基金', 'office-building handshake', '支持成熟企业整合上下游，可联合出资。', '2000 万元起', null],
      ['小微企业转贷周转', null, '贷款到期前的短期过桥资金，按日计息。', null, null],
    ],
  },
  [serviceCodes.policies]: {
    kind: 'cover',
    audience: ['注册地和纳税地均在本区的企业', '近三年无重大安全、质量事故'],
    steps: ['提交咨询，政策专员预评估', '按清单准备材料，园区协助初审', '线上申报，公示后拨付'],
    samples: [
      ['高新技术企业认定奖励', 'trophy', '首次通过认定的企业可获一次性奖励，园区提供全程辅导。', '奖励 30 万元', '每年分三批申报'],
      ['研发费用补助', 'microscope', '按上年度研发投入的增量给予补助，可与加计扣除同时享受。', '最高 200 万元', '每年 4 月受理'],
      ['专精特新企业培育', 'gear', '入库企业获得诊断服务，通过认定后分级奖励。', '奖励 10 至 50 万元', '常年入库'],
      ['初创企业租金补贴', 'office-building', '成立三年以内的科技企业，按实缴租金的一半补贴。', '最长 24 个月', '按季度申请'],
      ['境外参展补贴', null, '参加目录内的境外展会，补贴展位费与运输费。', null, null],
    ],
  },
  [serviceCodes.talents]: {
    kind: 'cover',
    audience: ['与园区企业签订一年以上劳动合同', '在本市连续缴纳社会保险满三个月'],
    steps: ['提交咨询，人才专员核对条件', '所在企业出具推荐意见', '评审公示，发放人才优待码'],
    samples: [
      ['高层次人才认定', '1st-place-medal', '认定后可享安居、子女入学和就医绿色通道。', '奖励最高 160 万元', '常年受理'],
      ['博士后工作站', 'graduation-cap', '与高校联合培养，在站期间发放生活与科研补助。', '每年 18 万元', '每年招收 12 人'],
      ['港澳青年创业计划', 'rocket', '免费工位、创业导师与启动资金，一站办齐。', '启动资金 20 万元', '45 周岁以下'],
      ['人才子女入学', 'backpack', '协调片区内的公办幼儿园与中小学学位。', '每年 3 月登记', null],
    ],
  },
  [serviceCodes.patents]: {
    kind: 'banner',
    audience: ['园区内的企业与创业团队'],
    steps: ['提交咨询，简述技术或品牌', '代理师免费检索并给出建议', '签订委托，跟踪审查进度'],
    samples: [
      ['专利快速预审', 'light-bulb page-facing-up', '经预审的发明专利，授权周期可缩短到三个月左右。', '预审免费', '需先备案'],
      ['商标注册与监测', 'shield scroll', '近似检索、注册申请和到期提醒，由驻园代理师办理。', '园区价 8 折', null],
      ['软件著作权登记', 'laptop page-facing-up', '协助整理源程序与说明文档，全程线上办理。', '约 30 个工作日', null],
    ],
  },
  [serviceCodes.advisers]: {
    kind: 'cover',
    audience: ['园区内的企业，小微企业优先'],
    steps: ['提交咨询，说明遇到的问题', '约定时间，到服务中心面谈', '取得书面建议或服务报价'],
    samples: [
      ['律师值班咨询', 'balance-scale', '合同、用工与股权问题，执业律师当面解答。', '首小时免费', '每周三下午'],
      ['代理记账', 'abacus', '记账、报税和年报，由园区遴选的事务所承接。', '每月 300 元起', null],
      ['税务健康检查', 'ledger', '排查发票与申报风险，核对应享未享的优惠。', '每年一次免费', '提前一周预约'],
    ],
  },
}

/**
 * Returns the items without the surrounding list, so it serves both the bulleted audience and the
 * numbered steps.
 */
const listOf = (lines: string[]) => lines.map(line => `<li>${line}</li>`).join('')

/**
 * Missing parts leave no empty markup behind: without drawings there is no picture, and without
 * terms there is no line of facts.
 */
function articleOf([title, subject, brief, terms, note]: Sample, { audience, steps }: Shelf) {
  const cover = subject ? `<p><img src="/files/${picturePath(subject, 'banner')}" width="686" alt=""></p>` : ''
  // Terms and note are joined by a dot, as in "最高 500 万元 · 年化 3.2% 起". The filter drops a null
  // note, so that "免费参加" stands without a trailing dot. A note without terms would not be shown.
  const facts = terms ? `<p><strong>${[terms, note].filter(Boolean).join(' · ')}</strong></p>` : ''
  return `<h2>${title}</h2>${cover}<p>${brief}</p>${facts}
    <h3>适用对象</h3><ul>${listOf(audience)}</ul><h3>办理流程</h3><ol>${listOf(steps)}</ol>`
}

/**
 * Services that differ from all others: the road show opens a web page, and the bridging loan takes no consultations.
 */
const exceptions: Record<string, Partial<api.ServiceItem>> = {
  每月融资路演: { linkType: 1, linkUrl: '/sandbox/site/road-show/next', content: null },
  小微企业转贷周转: { buttonOpen: 1, phone: null },
}

/**
 * The shelf's code is copied into each item, since the shelves are flattened into one collection
 * and `page` has to find the items of a code again.
 */
const items = collection<api.ServiceItem & { dicId: string }>('service-item', () =>
  Object.entries(shelves).flatMap(([dicId, shelf]) =>
    shelf.samples.map(sample => {
      const [mainTitle, subject, briefContent, subtitle, note] = sample
      // The exceptions are spread last, so they override the defaults above. They are found by
      // title, so a renamed service must be renamed there as well; a title without an entry adds
      // nothing.
      return {
        dicId,
        mainTitle,
        briefContent,
        subtitle,
        note,
        cover: subject && picture(subject, shelf.kind),
        content: articleOf(sample, shelf),
        phone: people.zhou.phone,
        linkType: 0,
        linkUrl: null,
        buttonOpen: 0,
        ...exceptions[mainTitle],
      }
    }),
  ),
)

resource(api, {
  page: ({ input, host }) =>
    page(
      items.rows
        .filter(({ dicId }) => dicId === input.dicId)
        .map(item => ({
          ...item,
          linkUrl: item.linkUrl && `http://${host}${item.linkUrl}`,
          content: item.content?.replaceAll('src="/', `src="http://${host}/`) ?? null,
        })),
      input,
    ),
})

// The article is passed on unchanged: the browser resolves an address that starts with "/" against
// the server that sent the page.
plainOperation('GET', '/common/investmentFinancing', ({ id }) => {
  const { mainTitle, content } = items.find(id) ?? refuse('这项服务已经下架')
  return articlePage(mainTitle ?? '', content)
})

// This path must stay equal to the `linkUrl` of the road show in `exceptions`, to which `page`
// only adds the host.
site.get('/sandbox/site/road-show/next', () =>
  webPage(
    '融资路演',
    html`<img width="100%" style="border-radius: 12px" src="/files/${picturePath('megaphone handshake')}" alt="" />
      <h2>云谷融资路演</h2>
      <p>
        每月最后一个周四 14:00 · 1 号楼路演厅<br />每个项目陈述 8 分钟，问答 7 分钟<br />商业计划书请提前十天交给金融顾问
      </p>`,
  ),
)
