/*
 * Keeps the fleet's cars in one collection and serves their paged list, their saving and their
 * removal, each behind a check for the manager role. The trip applications read the same rows,
 * directly and through `carsIn`, so a car saved here is at once open to choice there.
 */
import * as api from '@/api/officialCar'
import { isFleetPlate } from '@/common/checks'
import { collection, day, idOf, page, refuse, requireRole, resource } from '../kit'

type Sample = [plate: string, brand: string, seats: number, driver: string, phone: string, colour: string | null]

const samples: Sample[] = [
  ['粤B6K218', '别克 GL8', 7, '赵建国', '13902461180', '珍珠白'],
  ['粤BD30716', '比亚迪 汉', 5, '孙海波', '13714520936', '黑色'],
  ['粤B92T05', '丰田 考斯特', 17, '刘长顺', '13528870142', '米黄'],
  ['粤B5M773', '大众 帕萨特 2023 款 改款 330TSI 豪华版', 5, '吴志强', '15813306725', '银灰'],
  ['粤B1C469', '传祺 M8', 8, '郑大勇', '18925214408', null],
]

/**
 * The sample cars have no area, so they are offered in every area. A car that a user adds in the app belongs to the
 * user's current area.
 */
export const cars = collection<api.OfficialCar>('official-car', () =>
  samples.map(([carNumber, carBrand, seatNumber, driver, driverPhone, carColor], index) => ({
    id: idOf(carNumber),
    carNumber,
    carBrand,
    seatNumber,
    driver,
    driverPhone,
    carColor,
    status: carColor ? 0 : 2,
    engineNo: carColor && `LFV${204817 + index * 3571}`,
    purchasingTime: carColor && day(-300 - index * 170),
    note: carColor ? null : '变速箱检修，预计下周恢复',
    orderBy: 0,
    areaId: null,
    areaName: null,
    contacts: null,
    contactsPhone: null,
    picture: null,
  })),
)

export const carsIn = (area: { id: string }) => cars.rows.filter(({ areaId }) => !areaId || areaId === area.id)

resource(api, {
  findPageList: call => {
    requireRole(call, 'manager')
    return page(carsIn(call.area), call.input)
  },
  save: call => {
    requireRole(call, 'manager')
    // `opt_type` is taken out so that it is not stored on the row. Only `car.id` decides between
    // an edit and an addition.
    const { opt_type: _mode, ...car } = call.input
    if (!isFleetPlate(car.carNumber)) refuse('请输入正确的车牌号码')
    // The car being edited is left out of the search, so it can keep its own plate. A new car has
    // no id, so a row with the same plate blocks it.
    if (cars.where({ carNumber: car.carNumber }).some(({ id }) => id !== car.id)) refuse('该车牌号码已登记')
    if (car.id) Object.assign(cars.get(car.id), car)
    else cars.add({ ...car, areaId: call.area.id, areaName: call.area.areaName })
  },
  deleteById: call => {
    requireRole(call, 'manager')
    cars.remove(cars.get(call.id).id)
  },
})
