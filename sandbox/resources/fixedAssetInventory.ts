/*
 * Runs stocktaking: a task belongs to one user and one enterprise, and has a line for each asset
 * to be counted. Task status 0 is untouched, 1 under way, 2 fully counted and 3 archived; a line
 * is 0 until counted and then 1. Counting lines moves their task on, and the steps at the end add
 * assets, reset counts, archive a task or start a new one. Lines copy the asset's name, code and
 * location when they are made, so later edits of the asset do not change them.
 */
import * as taskApi from '@/api/fixedAssetInventory'
import * as lineApi from '@/api/fixedAssetInventoryDetail'
import {
  at,
  collection,
  day,
  enterprises,
  mentions,
  now,
  orNull,
  page,
  people,
  refuse,
  requireOwn,
  resource,
  serialNumber,
  statusStep,
  steps,
  type Call,
} from '../kit'
import { assets } from './fixedAsset'
import type { Asset } from './fixedAssetSamples'

type Task = taskApi.InventoryTask & { userId: string; enterpriseId: string }
type Line = lineApi.InventoryLine & { inventoryId: string }

/**
 * `size` is the number of lines and `counted` how many of them are done. Samples without `by` and
 * `of` go to a default user and enterprise.
 */
const samples = [
  { name: '电子设备抽盘', status: 0, days: -1, size: 4, counted: 0, note: null },
  { name: '12 层办公区季度盘点', status: 1, days: -4, size: 22, counted: 6, note: '请逐件核对标签与存放位置' },
  { name: '会议室设备盘点', status: 2, days: -38, size: 6, counted: 6, note: '新会议室启用前核对' },
  { name: '上年度全面盘点', status: 3, days: -210, size: 12, counted: 12, note: '账实相符，已报财务部' },
  {
    name: '设计部设备盘点',
    status: 1,
    days: -3,
    size: 5,
    counted: 1,
    note: null,
    by: people.jiang,
    of: enterprises.shanlan,
  },
]

const codeAt = (days: number, serial: number) => serialNumber('PD', day(days), serial)

const tasks = collection<Task>('asset-inventory', () =>
  samples.map(({ name, status, days, note, by = people.lin, of = enterprises.yungu }, index) => ({
    code: codeAt(days, index + 1),
    name,
    status,
    note,
    areaName: '云谷园区',
    enterpriseId: of.id,
    enterpriseName: of.name,
    userId: by.id,
    userName: by.name,
    phone: by.phone,
    createTime: at(days, '09:30'),
  })),
)

/**
 * `isAdd` is 1 for an asset that was added to the task's original list.
 */
const openLine = (task: Task, { id, name, code, location }: Asset, isAdd = 0) => ({
  inventoryId: task.id,
  assetId: id,
  name,
  code,
  location,
  status: 0,
  isAdd,
  userName: null,
  phone: null,
  note: null,
  createTime: task.createTime,
})

/**
 * Tasks and samples are paired by position, so the tasks must still be in sample order when this
 * runs. Only the first task is limited to one type of asset. The counted lines are the last ones:
 * with size 22 and 6 counted, places 16 to 21 are done. That task, the only one above 20 lines,
 * also marks places 12 and 20 as added, which gives one uncounted and one counted example.
 */
const lines = collection<Line>('asset-inventory-line', () =>
  tasks.rows.flatMap((task, index) => {
    const { size, counted } = samples[index]
    const done = { status: 1, userName: task.userName, phone: task.phone }
    return assets
      .where({ enterpriseId: task.enterpriseId, type: index ? '' : '电子设备' })
      .slice(0, size)
      .map((asset, place) => ({
        ...openLine(task, asset, size > 20 && (place === 12 || place === 20) ? 1 : 0),
        ...(place >= size - counted && { ...done, note: place % 2 ? '完好，在原位' : null }),
      }))
  }),
)

const ownTask = ({ me }: Call, id: unknown) => requireOwn(me, tasks.get(id), '只能查看和盘点分配给自己的任务')

/**
 * Checks that the task is the caller's before listing its lines. The keyword may also match the
 * asset's present user, who is looked up in the register because the line's own `userName` is the
 * person who counted it.
 */
const linesFound = (call: Call, { inventoryId, keyword }: lineApi.InventoryLineFilter) =>
  lines
    .where({ inventoryId: ownTask(call, inventoryId).id })
    .filter(({ code, name, assetId }) => mentions(keyword, code, name, assets.find(assetId)?.userName ?? null))

const isOpen = ({ status }: Task) => status === 0 || status === 1

resource(taskApi, {
  findPageList: ({ me, member, input }) =>
    page(tasks.where({ userId: me.id, enterpriseId: member(input.enterpriseId).enterpriseId }), input),
  findById: call => ownTask(call, call.id),
})

resource(lineApi, {
  findPageList: call => {
    const { status, isAdd } = call.input
    // The status and `isAdd` filters are applied apart from `linesFound`, because `countStatus`
    // needs the lines without them.
    const inTab = new Set(lines.where({ status, isAdd }))
    return page(
      linesFound(call, call.input).filter(line => inTab.has(line)),
      call.input,
    )
  },
  // Added lines are also part of the first two counts. The sample with 22 lines gives 16
  // uncounted, 6 counted and 2 added.
  countStatus: call => {
    const found = linesFound(call, call.input)
    const count1 = found.filter(({ status }) => status === 0).length
    return { count1, count2: found.length - count1, count3: found.filter(({ isAdd }) => isAdd).length }
  },
  // Finds the caller's open tasks in which this asset is still to be counted. Each result shows
  // the task's details but keeps the id of the line, which is what `inventory` expects.
  hasInventory: ({ me, input }) =>
    orNull(
      lines.rows.flatMap(line => {
        const task = tasks.get(line.inventoryId)
        if (line.assetId !== input.assetId || line.status !== 0 || task.userId !== me.id || !isOpen(task)) return []
        return {
          ...line,
          name: task.name,
          code: task.code,
          userName: task.userName,
          phone: task.phone,
          note: task.note,
          status: task.status,
        }
      }),
    ),
  // All checks come before the first write, so a refused request leaves no line half done. An
  // empty selection needs its own check, because `every` is true for an empty list.
  inventory: call => {
    const { me, input } = call
    const counted = input.inventoryIds.map(id => lines.get(id))
    const touched = counted.map(({ inventoryId }) => ownTask(call, inventoryId))
    if (!counted.length) refuse('请选择要盘点的资产')
    if (!touched.every(isOpen)) refuse('该盘点单已结束')
    if (counted.some(({ status }) => status === 1)) refuse('所选资产已盘点，请刷新后重试')
    for (const line of counted)
      Object.assign(line, { status: 1, userName: me.realName, phone: me.phone, note: input.note || null })
    // Runs after the lines are marked, since it looks for lines that are left: the task becomes 2
    // when there are none, otherwise 1.
    for (const task of touched) task.status = lines.where({ inventoryId: task.id, status: 0 }).length ? 1 : 2
  },
})

/**
 * Gives the first asset of the enterprise that has no line in the task, or undefined when all are
 * listed.
 */
const leftOut = (task: Task) => {
  const listed = new Set(lines.where({ inventoryId: task.id }).map(({ assetId }) => assetId))
  return assets.where({ enterpriseId: task.enterpriseId }).find(({ id }) => !listed.has(id))
}

steps('资产盘点', tasks, ({ enterpriseName, name }) => `${enterpriseName}：${name}`, {
  追加最新资产: {
    when: task => isOpen(task) && !!leftOut(task),
    run: task => {
      const asset = leftOut(task)
      if (asset) lines.add(openLine(task, asset, 1))
    },
  },
  退回重盘: {
    when: isOpen,
    // Resets only the status; the name, phone and note of the last count stay until the next one
    // replaces them.
    run: task => lines.where({ inventoryId: task.id }).forEach(line => void (line.status = 0)),
  },
  归档: statusStep('status', 2, 3),
  发起新盘点: {
    when: ({ status }) => status === 3,
    ask: '盘点单名称',
    run: (former, name) => {
      // The id is cleared so that the copy does not share the former task's. The serial follows
      // the number of tasks: after five, the new one gets 6.
      const task = tasks.add({
        ...former,
        id: undefined,
        name,
        code: codeAt(0, tasks.rows.length + 1),
        status: 0,
        note: null,
        createTime: now(),
      })
      const newest = assets.where({ enterpriseId: task.enterpriseId }).slice(0, 10)
      // Lines are added from the last asset to the first, because a collection keeps its newest
      // row in front. `slice` has made a new array, so reversing it does not disturb the register.
      for (const asset of newest.reverse()) lines.add(openLine(task, asset))
    },
  },
})
