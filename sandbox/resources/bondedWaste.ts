/*
 * Runs the work orders by which a company hands solid waste to a collecting company, with a
 * manager checking the load before the car leaves. `moves` says who may set a status and from
 * which one; `updateStatus` and the office steps consult it and then call `move`, which sets the
 * status and writes the history entry together. Requests find orders through `seen` or `seenBy`,
 * so a company reaches those it applied for or collects, while user type '2' reaches all.
 */
import * as detailApi from '@/api/bondedWasteDetail'
import * as processApi from '@/api/bondedWasteProcess'
import * as api from '@/api/bondedWasteRecords'
import {
  at,
  collection,
  enterprises,
  idOf,
  newId,
  now,
  orNull,
  page,
  people,
  picture,
  picturePath,
  refuse,
  resource,
  steps,
  type Call,
} from '../kit'
import { tenant } from '../people'
import { bondedCaller, bondedItems } from './bondedCompanyEmployee'

type Order = api.WasteWorkOrder & { id: string; items: detailApi.WasteItem[]; process: processApi.WasteProcessRecord[] }
/**
 * No app user can act as 'gate', since `requireParty` refuses it outright. Status '6' comes from
 * the office steps or a sample.
 */
type Party = 'collector' | 'manager' | 'gate'

/** For each status: which party may set it, and which status the order must have before. */
const moves: Record<string, { by: Party; from: string[] }> = {
  2: { by: 'collector', from: ['1'] },
  3: { by: 'collector', from: ['2'] },
  4: { by: 'collector', from: ['3', '7'] },
  5: { by: 'manager', from: ['4'] },
  6: { by: 'gate', from: ['5'] },
  7: { by: 'manager', from: ['4'] },
  8: { by: 'collector', from: ['1', '2'] },
}
/**
 * Statuses '6' and '8' are in no `from` list, so an order that reaches them stays there.
 */
const mayBecome = (order: Order, status: string) => moves[status].from.includes(order.status ?? '')
const collectors = [enterprises.shanlan, enterprises.yungu]

/**
 * The person and company that the order's history names when the office page or `sample` changes the status. When a
 * user of the app changes it, the history names that user.
 */
const actorOf = (order: Order, party: Party) =>
  ({
    collector: {
      companyName: order.collectCompanyName,
      trueName: (order.collectCompanyId === enterprises.yungu.id ? people.lin : people.jiang).name,
    },
    manager: { companyName: tenant.name, trueName: people.zhou.name },
    gate: { companyName: tenant.name, trueName: '卡口值班员' },
  })[party]

/**
 * Does not check whether the change is allowed; `updateStatus` and `stepTo` ask `mayBecome` for
 * that. The default actor is read from `moves`, which has no entry for '1', so whoever sets '1'
 * must pass an actor or this throws.
 */
function move(order: Order, status: string, note = '', actor = actorOf(order, moves[status].by), operateTime = now()) {
  order.status = status
  const operator = { operateCompanyName: actor.companyName, operatorName: actor.trueName }
  order.process.push({ ...operator, operateType: status, note: note || null, operateTime })
}

const item = (wasteName: string, totalPrice: string, wasteWeight: string, subject: string) => ({
  wasteName,
  totalPrice,
  wasteWeight,
  wasteImage: picturePath(subject, 'square'),
})
const weighed = () => [item('废纸箱', '960', '0.8', 'package'), item('废木托盘', '450', '1.5', 'wood')]
const sampleNotes: Record<string, string> = {
  7: '装车重量与清单不符，请重新过磅',
  8: '废油属于危险废物，本公司无处理资质',
}

/** An order that has gone through the statuses in `way`, which has one digit for each. */
function sample(
  way: string,
  days: number,
  wasteDetail: string | null,
  subject: string | null,
  isForYungu = false,
): Order {
  // The id depends on `days` alone, so each sample needs a different number.
  const id = idOf(`bonded-waste/${days}`)
  // `reverse` works in place, hence the copy; without it `collectors` itself would flip with each
  // such sample.
  const [company, collector] = isForYungu ? collectors : [...collectors].reverse()
  const applicant = isForYungu ? people.jiang : people.lin
  const order: Order = {
    id,
    sysId: id,
    status: null,
    ...bondedItems[0],
    companyId: company.id,
    companyName: company.name,
    userName: applicant.name,
    userTelephone: applicant.phone,
    userCode: null,
    createUserName: applicant.name,
    collectCompanyId: collector.id,
    collectCompanyName: collector.name,
    visitPlace: isForYungu ? '三号厂房后门' : '一号保税仓装卸区',
    visitTime: way.length > 2 ? at(days, '11:00') : at(2, '11:00'),
    wasteDetail,
    wasteImage: subject && picture(subject),
    fileLength: subject ? 1 : 0,
    createTime: at(days, '09:10'),
    carNumber: way.includes('4') ? '粤B4T862' : null,
    items: way.includes('4') ? weighed() : [],
    process: [],
  }
  move(order, '1', '', { companyName: company.name, trueName: applicant.name }, at(days, '09:10'))
  // The position gives the hour: '1234' puts '2' at 10:25, '3' at 11:25 and '4' at 12:25, all on
  // the same day.
  for (const [index, status] of [...way.slice(1)].entries()) {
    move(order, status, sampleNotes[status], undefined, at(days, `${10 + index}:25`))
  }
  return order
}

const orders = collection<Order>('bonded-waste', () => [
  sample('1', -1, '拆包剩下的纸箱和打包带，约两托', 'package'),
  sample('1', -2, '打样剩余的木板边角料', 'wood', true),
  sample('12', -3, '报废的五金件和金属货架', 'nut-and-bolt'),
  sample('123', -4, '展台拆除后的板材与纸箱', 'wood package', true),
  sample('1234', -5, '季度盘点清出的纸箱和木托盘', 'package wood'),
  sample('12347', -6, '破损的木托盘与外箱', 'wood 2'),
  sample('12345', -7, '进口设备的包装箱', 'package 2'),
  sample('12347456', -12, null, null),
  sample('18', -15, '设备保养换下的废油两桶', 'oil-drum'),
])

function seenBy(call: Call) {
  const { userType, companyId } = bondedCaller(call)
  return orders.rows.filter(order => userType === '2' || [order.companyId, order.collectCompanyId].includes(companyId))
}
/**
 * An order that exists but is out of the caller's reach gives the same refusal as an unknown id.
 */
const seen = (call: Call, sysId: string) => seenBy(call).find(order => order.id === sysId) ?? refuse('工单不存在')
const shown = ({ id: _id, items: _items, process: _process, ...order }: Order) => order

function requireParty(call: Call, order: Order, party: Party) {
  const caller = bondedCaller(call, party === 'collector' ? '1' : '2')
  // Seeing an order is not enough: the applying company sees it too, but only the collecting one
  // may act as collector.
  if (party === 'gate' || (party === 'collector' && caller.companyId !== order.collectCompanyId)) {
    refuse('无权操作该工单')
  }
  return caller
}

function beingItemised(call: Call, sysId: string) {
  const order = seen(call, sysId)
  requireParty(call, order, 'collector')
  // Car number and items can be edited just while '4' can come next: in status '3' or, after a
  // failed check, '7'. During the manager's check they therefore hold still.
  return mayBecome(order, '4') ? order : refuse('工单状态已变更，请刷新')
}

function create(call: Call, form: api.WasteApplication) {
  const caller = bondedCaller(call, '0', '1')
  const { companyId, companyName, itemCode, itemName, userCode, trueName } = caller
  const collector = collectors.find(({ id }) => id === form.collectCompanyId) ?? refuse('请选择回收企业')
  const id = newId()
  const applicant = { companyId, companyName, itemCode, itemName, userCode, createUserName: trueName }
  const fresh = { id, sysId: id, createTime: now(), carNumber: null, items: [], process: [] }
  // The applicant's fields follow the form so that they win over it. The status is set by `move`,
  // so the history starts with the application itself.
  move(orders.add({ ...form, ...applicant, collectCompanyName: collector.name, ...fresh }), '1', '', caller)
}

resource(api, {
  findCollectCompany1: call => {
    const { companyId } = bondedCaller(call)
    return collectors.filter(({ id }) => id !== companyId).map(({ id, name }) => ({ sysId: id, name }))
  },
  apply: call => {
    // With a `sysId` this only sets the car number of an existing order. A blank number is stored
    // as null, which then blocks status '4' in `updateStatus`.
    if ('sysId' in call.input) beingItemised(call, call.input.sysId).carNumber = call.input.carNumber || null
    else create(call, call.input)
  },
  findPageList: call => {
    const { status, companyId, collectCompanyId } = call.input
    // '4,7' becomes ['4', '7']. The matches are then crossed with `seenBy`, so naming another
    // company in the request does not widen what the caller sees.
    const wanted = orders.where({ companyId, collectCompanyId, status: status && status.split(',') })
    return page(
      seenBy(call)
        .filter(order => wanted.includes(order))
        .map(shown),
      call.input,
    )
  },
  findById: call => shown(seen(call, call.input.modelId)),
  updateStatus: call => {
    const { sysId, status, note } = call.input
    const order = seen(call, sysId)
    // Has to come before `moves[status].by`, which would throw on an unknown status. `hasOwn` also
    // keeps out inherited names such as 'constructor'.
    if (!Object.hasOwn(moves, status)) refuse('工单状态有误')
    const caller = requireParty(call, order, moves[status].by)
    if (!mayBecome(order, status)) refuse('工单状态已变更，请刷新')
    if (status === '4' && !(order.carNumber && order.items.length)) refuse('请先填写车牌号码和固废详情')
    move(order, status, note, caller)
  },
})

resource(detailApi, {
  findDetailList: call => orNull(seen(call, call.input.recordId).items),
  saveDetail: call => {
    // Replaces the whole list instead of adding to it, so an entry that the request leaves out is
    // gone.
    beingItemised(call, call.input.recordId).items = call.input.wasteDetail.map(({ name, price, weight, url }) => ({
      wasteName: name,
      totalPrice: price,
      wasteWeight: weight,
      wasteImage: url || null,
    }))
  },
})

resource(processApi, { findProcessList: call => seen(call, call.input.recordId).process })

const stepTo = (status: string, ask?: string) => ({
  when: (order: Order) => mayBecome(order, status),
  run: (order: Order, note: string) => {
    // Fills in sample items and a car number where the collector entered none, so an order at '4'
    // has both, as `updateStatus` demands. What was entered is kept.
    if (status === '4' && !order.items.length) order.items = weighed()
    if (status === '4') order.carNumber ??= '粤B4T862'
    move(order, status, note)
  },
  ask,
})

steps('保税区固废工单', orders, order => `${order.companyName} ${order.wasteDetail ?? ''}`, {
  接单: stepTo('2'),
  拒单: stepTo('8', '拒单原因'),
  确认接收: stepTo('3'),
  申请装车: stepTo('4'),
  核验通过: stepTo('5'),
  核验不通过: stepTo('7', '不通过原因'),
  车辆出区: stepTo('6'),
})
