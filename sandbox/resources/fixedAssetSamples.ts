/*
 * Generates the sample assets for both registers from two short tables of kinds. `sample` fills in
 * what all assets share and derives dates and depreciation from the index, and the exported
 * functions then add code, place and status. They vary these by fixed cycles over the index, not
 * at random, so the same index gives the same asset apart from dates, which are relative to today.
 * Their results have no id yet.
 */
import type { FixedAsset } from '@/api/fixedAsset'
import { areaIds, day, departmentIdOf, enterprises, numberOf, people, picture } from '../kit'

/** `roomId` is the room of the talent housing in which the asset stands, if it stands in one. */
export type Asset = FixedAsset & { roomId?: string }
type Sample = Omit<Asset, 'id'>
type Enterprise = (typeof enterprises)['yungu']
/**
 * `yuan` is the price of one piece, and `amount` is 1 when left out.
 */
type Kind = [name: string, type: string, subject: string, model: string, unit: string, yuan: number, amount?: number]

const officeKinds: Kind[] = [
  ['笔记本电脑', '电子设备', 'laptop', '14 英寸 32G/1T', '台', 8999],
  ['人体工学椅', '办公家具', 'chair', 'E3 网布款', '把', 1280],
  ['4K 显示器', '电子设备', 'desktop-computer', '27 英寸', '台', 2399],
  ['彩色激光打印机', '办公设备', 'printer', 'C480 双面', '台', 4650],
  ['洽谈区沙发', '办公家具', 'couch-and-lamp', '三人位', '套', 5200],
  ['会议投影仪', '会议设备', 'film-projector', '4000 流明', '台', 6800],
  ['钢制文件柜', '办公家具', 'file-cabinet', '四层带锁', '个', 760, 2],
  ['微单相机', '电子设备', 'camera', '全画幅套机', '台', 13500],
  ['会议平板', '会议设备', 'television', '75 英寸', '台', 11800],
  ['桌面电话', '办公设备', 'telephone', 'IP 话机', '部', 329.5, 3],
  ['维修工具箱', '工具器材', 'toolbox', '68 件套', '套', 458],
]

const roomKinds: Kind[] = [
  ['实木双人床', '家具', 'bed', '1.5 米含床垫', '张', 2380],
  ['壁挂空调', '家电', 'snowflake', '1.5 匹变频', '台', 2699],
  ['布艺沙发', '家具', 'couch-and-lamp', '双人位', '套', 1860],
  ['液晶电视', '家电', 'television', '43 英寸', '台', 1499],
  ['电热水器', '卫浴', 'shower', '60 升', '台', 1099],
  ['餐椅', '家具', 'chair', '橡木', '把', 189.5, 2],
]

export const ownOrganisations = {
  [enterprises.yungu.id]: ['产品部', '研发部', '市场部', '行政部', '财务部', '智能硬件联合实验室'],
  [enterprises.shanlan.id]: ['设计部', '顾问组', '行政部'],
}
export const housingOrganisations = ['人才房运营部', '物业服务中心']
/**
 * Types repeat here, once for each kind; the register removes the repetitions before it shows
 * them.
 */
export const typesOf = { office: officeKinds.map(([, type]) => type), housing: roomKinds.map(([, type]) => type) }

const users = [people.chen.name, '许知远', '唐雨桐', '高远', '沈嘉宁', '陆一鸣', '宋清和']
const lifeMonths = 60

/**
 * Works out the money in fen, to round to whole fen before going back to yuan. 95% of the price is
 * written off evenly over 60 months and 5% remains. The first laptop costs 8999 yuan and is one
 * month old: 899900 × 0.95 / 60 rounds to 14248 fen, so 142.48 is written off and 8856.52 is left.
 */
function sample(kind: Kind, index: number, owner: Enterprise, organisation: string): Sample {
  const [name, type, subject, model, unit, price, amount = 1] = kind
  // The age grows by a month every four assets. It would pass the 60 months of use from index 240
  // on, so larger sets need another formula; the present 168 reach 42 months.
  const months = 1 + Math.floor(index / 4)
  const fen = price * amount * 100
  const writtenOff = Math.round((fen * 0.95 * months) / lifeMonths)
  // `code` and `location` are left null for the callers to fill in.
  return {
    code: null,
    name,
    type,
    status: 1,
    fromDepartmentName: organisation,
    departmentId: departmentIdOf(owner.id, organisation),
    useDepartmentName: organisation,
    userName: users[index % users.length],
    dutyName: [people.lin.name, '顾明川', '叶舒'][index % 3],
    location: null,
    resource: index % 9 === 8 ? '租赁' : '采购',
    model,
    brand: ['远山', '青简', '北辰'][index % 3],
    unit,
    price,
    amount,
    purchaseDate: day(-30 * months - (index % 4)),
    supplier: '云谷办公用品有限公司',
    note: index % 5 ? null : '整机保修三年，发票存于财务部',
    preTime: lifeMonths,
    depreciateTime: months,
    depreciateAmount: writtenOff / 100,
    preAmount: Math.round(fen * 0.05) / 100,
    remainAmount: (fen - writtenOff) / 100,
    subAmount: 0,
    netAmount: (fen - writtenOff) / 100,
    imageUrl: picture(index % 4 ? subject : [subject, `${subject} 2`], 'square'),
    areaId: areaIds.yungu,
    enterpriseId: owner.id,
    enterpriseName: owner.name,
    operateName: people.lin.name,
  }
}

/**
 * An asset that is not in use has neither a user nor a department using it.
 */
const unused = (status: number) => ({ status, userName: null, useDepartmentName: null })
/** The values of an asset that came from a spreadsheet: some do not fit the app's fields, others are missing. */
const untidy = {
  code: 'BC-HY-00417/2021-03-采购部-会议设备-随并购转入',
  supplier: '北辰办公设备（深圳）有限公司宝安区新安街道第二分公司售后服务部',
  preTime: '60个月',
  imageUrl: null,
  model: null,
  brand: null,
  subAmount: null,
}

export function officeAssets(owner: Enterprise, prefix: string, count: number): Sample[] {
  const organisations = ownOrganisations[owner.id]
  return Array.from({ length: count }, (_, index) => {
    // The cycle of 13 differs from the 11 kinds, so a kind does not get the same status each time
    // it returns.
    const status = [1, 1, 0, 1, 2, 1, 1, 3, 1, 0, 1, 1, 1][index % 13]
    // Later spreads win: the untidy values must come after the code to replace it. Codes count
    // down, so with 168 assets the first and most recently bought is 0168 and the last 0001.
    return {
      ...sample(officeKinds[index % officeKinds.length], index, owner, organisations[index % organisations.length]),
      code: `${prefix}${String(count - index).padStart(4, '0')}`,
      location: `3 号楼 ${1201 + (index % 8)}`,
      ...(status !== 1 && unused(status)),
      ...(index === 5 && untidy),
    }
  })
}

/** The furniture and appliances of a room in the talent housing, as sample assets. */
export const furnishings = (roomId: string, location: string): Sample[] =>
  roomKinds.map((kind, index) => ({
    ...sample(kind, index, enterprises.yungu, housingOrganisations[index % 2]),
    code: `RC${1000 + (numberOf(roomId) % 9000)}${index + 1}`,
    userName: null,
    supplier: '安居家居有限公司',
    location,
    roomId,
  }))

/**
 * The name 'store' serves only to derive the codes, and `roomId` is removed again because these
 * pieces stand in no room. The fourth piece has status 2 and the others 0; the fifth also gets the
 * untidy values.
 */
export const storedFurnishings = (): Sample[] =>
  furnishings('store', '人才公寓 1 栋地下库房').map((asset, index) => ({
    ...asset,
    roomId: undefined,
    ...unused(index === 3 ? 2 : 0),
    ...(index === 4 && untidy),
  }))
