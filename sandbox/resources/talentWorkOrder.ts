/*
 * Lets people look up work orders of the talent housing by phone number, and lets the operator
 * move them from status 1 to 6. The orders are built from short samples, combined with the
 * tenant's contact details and home.
 */
import * as api from '@/api/talentWorkOrder'
import { collection, enterprises, hasRole, page, people, resource, statusStep, steps } from '../kit'

/**
 * The keys must also exist in `people`, since a sample's tenant name selects both the home and the
 * person.
 */
const homes = {
  lin: { buildingName: '1栋', floorName: '5层', roomName: '502' },
  chen: { buildingName: '2栋', floorName: null, roomName: '301' },
}

const samples: [
  tenant: keyof typeof homes,
  status: number,
  type: number,
  priority: number,
  description: string,
  note?: string,
][] = [
  ['lin', 1, 6, 1, '厨房水槽下水很慢，洗碗时会返水。', '工作日晚上七点以后或周末全天在家，上门前请先打电话'],
  ['lin', 2, 1, 2, '卧室空调制热时有异响。', '可联系管家开门'],
  ['lin', 3, 2, 2, '客厅靠窗的插座没有电。'],
  ['lin', 4, 4, 3, '衣柜门铰链松动，关不严。', '配件已订购，到货后上门'],
  ['lin', 5, 10, 2, '马桶水箱一直在漏水。', '已更换进水阀'],
  ['lin', 6, 9, 3, '洗衣机脱水时晃动明显。'],
  ['chen', 3, 8, 1, '雨天阳台墙角渗水。'],
]

const orders = collection<api.TalentWorkOrder>('talent-work-order', () =>
  samples.map(([tenant, status, orderType, priorityLevel, description, note = null]) => ({
    areaName: '云谷人才公寓',
    enterpriseName: enterprises.yungu.name,
    contactUserName: people[tenant].name,
    contactUserPhone: people[tenant].phone,
    ...homes[tenant],
    status,
    orderType,
    priorityLevel,
    description,
    note,
  })),
)

resource(api, {
  // Work orders reveal who lives where. So the search needs a complete phone number, and only the keepers of the talent
  // housing may enter somebody else's.
  findPageListByApp: call => {
    const phone = call.text('phone').trim()
    // Somebody without permission gets an empty page, not a refusal, the same as for a number
    // without orders. A partial number finds nothing even for a keeper, because the filter
    // compares the whole number.
    const maySee = phone === call.me.phone || hasRole(call, 'housingKeeper')
    return page(
      orders.rows.filter(order => maySee && order.contactUserPhone === phone),
      call.input,
    )
  },
})

// The usual way is 1, 2, 3, 5, 6. Finishing starts from 3 or 4, so an order on hold can be
// completed directly.
steps('人才房工单', orders, order => `${order.contactUserName} ${order.contactUserPhone}：${order.description}`, {
  派单: statusStep('status', 1, 2),
  接单: statusStep('status', 2, 3),
  挂单: statusStep('status', 3, 4),
  完成: statusStep('status', [3, 4], 5),
  归档: statusStep('status', 5, 6),
})
