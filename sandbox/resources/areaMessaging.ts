/*
 * Serves the articles about the services of the park, either as data with a contact phone or as a
 * complete web page. Both ways go through `contentOf`, which looks up the service code and joins
 * the picture, the opening sentence and the parts that `part` and `table` have already turned into
 * HTML. An unknown code gives null, which the data call passes on and the web page turns into a
 * refusal.
 */
import * as api from '@/api/areaMessaging'
import { articlePage, people, picturePath, plainOperation, refuse, resource } from '../kit'
import { serviceCodes } from '../menus/catalogue'

/**
 * The texts go into the HTML unescaped, so they may contain markup, and a literal "<" has to be
 * written as an entity.
 */
const part = (heading: string, ...lines: string[]) =>
  `<h3>${heading}</h3><ul>${lines.map(line => `<li>${line}</li>`).join('')}</ul>`

/** The HTML of a table. Each row is a text with "|" between its cells; the first row is the head. */
const table = (...rows: string[]) =>
  `<table width="100%">${rows
    .map((row, index) => `<tr>${row.replace(/([^|]+)\|?/g, index ? '<td>$1</td>' : '<th>$1</th>')}</tr>`)
    .join('')}</table>`

/**
 * For each service code, the article about the service: the names of the drawings in its picture, its first sentence,
 * and its other parts. The codes from 2101 on belong to the handbook (园区手册).
 */
// prettier-ignore
const texts: Record<string, [string, string, ...string[]]> = {
  [serviceCodes.incubator]: ['seedling rocket', '云谷孵化器位于 2 号楼三至五层，陪伴创业团队走过最初的两年。',
    part('我们提供', '前六个月免费的独立工位', '一对一创业导师与每月路演机会', '注册、财税与政策申报代办'),
    part('入孵条件', '成立未满两年，或正在筹备注册', '核心团队三人以上，拥有自主技术')],
  [serviceCodes.registration]: ['page-facing-up briefcase', '在园区服务中心即可办完企业开办，最快一个工作日领取执照。',
    part('所需材料', '法定代表人及股东的身份证明', '公司章程与三个备选名称', '园区出具的场地使用证明'),
    part('同时办理', '刻制印章，首套免费', '税务登记与银行开户预约')],
  [serviceCodes.housing]: ['house-with-garden money-bag', '新到园区工作的人才可申请租房补贴，按季度发放，最长三年。',
    table('类别|每月补贴', '本科|800 元', '硕士|1500 元', '博士|3000 元'),
    part('申请条件', '本人及配偶在本市没有自有住房', '未同时租住人才房')],
  [serviceCodes.about]: ['office-building seedling', '园区占地 32 万平方米，聚集了四百余家科技企业，两万人每天在这里工作。',
    part('主导产业', '人工智能与软件', '生物医药与医疗器械', '智能制造与新材料'),
    part('园区配套', '食堂、咖啡吧与职工之家', '人才公寓与通勤班车', '会议中心与中央草坪')],
  [serviceCodes.terms]: ['handshake scroll', '欢迎符合园区产业方向的企业入驻，审核约需五个工作日。',
    part('基本条件', '具有独立法人资格，信用记录良好', '入驻后三个月内将注册地迁入园区', '符合环保、消防与安全生产要求'),
    part('优先支持', '高新技术企业与专精特新企业', '高层次人才创办的企业')],
  [serviceCodes.fees]: ['receipt abacus', '以下为指导价，实际金额以租赁合同为准。',
    table('项目|每月', '研发办公|68 元/㎡', '中试厂房|42 元/㎡', '物业管理|12 元/㎡', '固定车位|400 元/个'),
    part('说明', '签约时缴纳两个月租金作为押金', '水电按表计量，随月度账单缴纳')],
  [serviceCodes.incubatorResults]: ['rocket trophy', '孵化器成立五年，已有八十六个团队从这里毕业，其中七成留在了园区。',
    table('成果|累计', '在孵与毕业企业|124 家', '获得融资|9.6 亿元', '授权专利|412 项'),
    part('今年的好消息', '九章算法完成 A 轮融资', '微澜医疗首款产品进入临床试验')],
  2101: ['hammer-and-wrench', '装修开工前五个工作日，请到物业服务中心办理手续。',
    part('施工时间', '一般作业：8:00 至 20:00', '有噪声的作业：工作日 18:30 以后及周末'),
    part('请注意', '材料与垃圾只走货梯', '动火作业须当天申请')],
  2102: ['package', '快递驿站位于 3 号楼一层北侧，每天 8:30 至 20:00 开放。',
    part('取件与寄件', '凭取件码领取，免费保管三天', '17:30 前交寄的快件当天发出', '大件可借用手推车')],
  2103: ['backpack', '拾到的物品请交给各楼大堂前台，当天汇总到物业服务中心。',
    part('认领办法', '说明物品特征并出示本人证件', '证件与贵重物品七天后移交派出所', '其他物品保管三个月')],
  2201: ['bus', '通勤班车工作日运行，出示通行码即可免费乘坐。',
    table('线路|早班|晚班', '地铁接驳|7:40 起|18:10 起', '人才公寓|8:10|18:30', '市中心|7:30|18:20')],
  2202: ['stethoscope', '健康小屋位于 1 号楼二层，工作日 9:00 至 17:30 有护士值班。',
    part('免费服务', '测量血压、血糖与体脂', '处理小伤口', '每周五下午全科医生坐诊')],
  2203: ['telephone', '用园区内的座机直接拨打分机号即可。',
    table('部门|分机|时间', '物业服务|8001|全天', '安保中心|8110|全天', '企业服务|8006|工作日')],
}

function contentOf(dicId: string, host: string) {
  // `hasOwn` ignores what every object inherits: a code such as "toString" would otherwise find a
  // function, and taking it apart below would fail. The numeric keys work too, since object keys
  // are texts: 2101 is found as "2101".
  if (!Object.hasOwn(texts, dicId)) return null
  // The first two items are plain texts. What follows is finished HTML, and there may be one part
  // or several.
  const [subject, opening, ...rest] = texts[dicId]
  // The address of the picture includes the host, so it also works where the HTML is shown outside
  // a page of this server.
  const cover = `<img src="http://${host}/files/${picturePath(subject, 'banner')}" width="686" alt="">`
  // Code 2102, for instance, gives the picture, the opening and a single list, in this order.
  return `<p>${cover}</p><p>${opening}</p>${rest.join('')}`
}

resource(api, {
  getInfoApp: ({ text, host }) => {
    const content = contentOf(text('dicId'), host)
    // An article is never an empty text, as it contains at least the picture and the opening, so
    // this test fails for null only. The phone is the same for all services.
    return content ? { content, phone: people.zhou.phone } : null
  },
})

// The title comes from the request because `texts` holds none. `refuse` runs only when `contentOf`
// gives null, so the page is not built for an unknown code.
plainOperation('GET', '/common/industrialServices', ({ text, host }) =>
  articlePage(text('title'), contentOf(text('dicId'), host) ?? refuse('这项服务还没有介绍')),
)
