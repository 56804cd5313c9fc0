/*
 * Serves the choice of building, floor and room in the talent housing, and lets tenants bind their
 * room, see its furnishings and declare their residence. Everything rests on the tenancies: a
 * binding or declaration is stored only if it matches the caller's own tenancy. The bindings in
 * turn decide whose furnishings a tenant may see. Moving out removes the tenancy together with the
 * bindings of its room.
 */
import * as talentBuilding from '@/api/talentBuilding'
import * as talentFixedAsset from '@/api/talentFixedAsset'
import * as talentFloor from '@/api/talentFloor'
import * as declarationApi from '@/api/talentRentUserApply'
import * as talentRoom from '@/api/talentRoom'
import * as bindingApi from '@/api/talentUserBindingRoom'
import { storedFiles } from '@/common/files'
import {
  at,
  collection,
  hasRole,
  idCards,
  idOf,
  now,
  orNull,
  page,
  people,
  picture,
  recordsEntry,
  refuse,
  requireOwn,
  resource,
  steps,
  type Call,
} from '../kit'
import { talentAssets } from './fixedAsset'
import { furnishings } from './fixedAssetSamples'

type Owned<Record> = Record & { userId: string }
/**
 * The name of the area is not stored with a tenancy. It is added from the caller's current area
 * when a tenancy is looked up.
 */
type Tenancy = Owned<Omit<declarationApi.Residence, 'areaName'>> & { id: string }

const areaId = idOf('talent-area/0')
/**
 * The position is the door number less one, so the order matters: `flatTypeOf` relies on it.
 */
const flatTypes = ['一室一厅 45㎡', '两室一厅 68㎡', '单间 32㎡', '一室一厅 48㎡']

/**
 * The ids are derived from the numbers, so a tenant's `placeOf(1, 5, 2)` has the same `roomId` as
 * that room in `places`. Matching a claim depends on this. Doors need a single digit, as in 502,
 * because `flatTypeOf` reads only the last one.
 */
const placeOf = (building: number, floor: number, door: number) => ({
  buildingId: idOf(`talent-building/${building}`),
  buildingName: `${building}栋`,
  floorId: idOf(`talent-floor/${building}/${floor}`),
  floorName: `${floor}层`,
  roomId: idOf(`talent-room/${building}/${floor}/${door}`),
  roomName: `${floor}0${door}`,
})
/**
 * Three buildings with six floors of four rooms each give 72 places.
 */
const places = [1, 2, 3].flatMap(building =>
  [1, 2, 3, 4, 5, 6].flatMap(floor => flatTypes.map((_, index) => placeOf(building, floor, index + 1))),
)
/**
 * Keeps one option for each id. The 72 places name each building 24 times, and the list shows it
 * once.
 */
const distinct = <Option extends { id: string }>(options: Option[]) =>
  orNull([...new Map(options.map(option => [option.id, option])).values()])

resource(talentBuilding, {
  // Just one area has buildings here; for another id the answer is null.
  optionList: ({ input }) =>
    input.areaId === areaId ? distinct(places.map(({ buildingId: id, buildingName }) => ({ id, buildingName }))) : null,
})
resource(talentFloor, {
  talentFloor: ({ input }) =>
    distinct(
      places
        .filter(place => place.buildingId === input.buildingId)
        .map(({ floorId: id, floorName }) => ({ id, floorName })),
    ),
})
resource(talentRoom, {
  talentRoom: ({ input }) =>
    distinct(
      places.filter(place => place.floorId === input.floorId).map(({ roomId: id, roomName }) => ({ id, roomName })),
    ),
})

const tenants = [
  { who: people.lin, cardNumber: idCards.lin, place: placeOf(1, 5, 2) },
  { who: people.chen, cardNumber: idCards.chen, place: placeOf(2, 3, 1) },
  { who: people.jiang, cardNumber: idCards.jiang, place: placeOf(1, 2, 3) },
].map(({ who, cardNumber, place }) => ({ userId: who.id, userName: who.name, cardNumber, areaId, ...place }))
/**
 * Taken by position, so the first two tenants must stay in this order for the sample bindings to
 * get the right phone numbers.
 */
const [lin, chen] = tenants

const tenancies = collection<Tenancy>('talent-tenancy', () => tenants)
// Puts furnishings for each tenant's room into the shared asset collection, under the `roomId` by
// which `summaryOf` finds them.
talentAssets.addSamples(() =>
  tenants.flatMap(({ roomId, buildingName, roomName }) => furnishings(roomId, `人才公寓 ${buildingName} ${roomName}`)),
)

/** The tenancy with this identity card number, but only if it is the caller's own. */
const ownTenancy = ({ me }: Call, cardNumber: string) =>
  tenancies.rows.find(tenancy => tenancy.userId === me.id && tenancy.cardNumber === cardNumber)

/**
 * Checks a claim against the caller's own tenancy and returns that tenancy as the source for a new
 * record. A wrong card number is refused as not found, a wrong name or room as not matching. The
 * id is left out so that the new record does not take over the tenancy's.
 */
function matchingTenancy(call: Call, claim: Pick<Tenancy, 'cardNumber' | 'userName' | 'roomId'>) {
  const { id: _id, ...tenancy } = ownTenancy(call, claim.cardNumber) ?? refuse('入住信息不存在')
  if (tenancy.userName !== claim.userName || tenancy.roomId !== claim.roomId) refuse('入住信息不匹配')
  return { ...tenancy, areaName: call.area.areaName }
}

/**
 * For 502, the last digit 2 leads to index 1, the flat with two rooms and 68㎡.
 */
const flatTypeOf = (roomName: string) => flatTypes[Number(roomName.at(-1)) - 1]

const bindings = collection<Owned<bindingApi.TalentRoomBinding>>('talent-binding', () => [
  {
    ...lin,
    areaName: '云谷新城',
    phone: people.lin.phone,
    roomSize: flatTypeOf(lin.roomName),
    createTime: at(-210, '19:42'),
  },
  { ...chen, areaName: '云谷新城', phone: people.chen.phone, roomSize: null, createTime: at(-95, '10:15') },
])

resource(bindingApi, {
  findBindingRecord: ({ me }) => bindings.where({ userId: me.id }).length,
  // The app gets the bare rows here, without the rest of the page result that the declarations
  // return.
  findPageList: ({ me, input }) => page(bindings.where({ userId: me.id }), input).data,
  save: call => {
    const tenancy = matchingTenancy(call, call.input)
    // Looks at everybody's bindings, not just the caller's, so a room can be bound once until it
    // is released.
    if (bindings.where({ roomId: tenancy.roomId }).length) refuse('该房间已被绑定')
    bindings.add({ ...tenancy, phone: call.me.phone, roomSize: flatTypeOf(tenancy.roomName), createTime: now() })
  },
  release: ({ me, id }) => {
    // The ownership check has to come before the removal, which asks only for the id.
    requireOwn(me, bindings.get(id), '只能解绑自己的房间')
    bindings.remove(id)
  },
})

/**
 * The answer is null without a room, as for a caller who has not bound one yet.
 */
const summaryOf = (roomId?: string) =>
  roomId ? orNull(talentAssets.where({ roomId }).map(({ name, amount }) => ({ name, amount }))) : null

resource(talentFixedAsset, {
  getRoomInfo: ({ me }) => summaryOf(bindings.where({ userId: me.id }).at(0)?.roomId),
  optionList: call => {
    const { roomId } = call.input
    // A tenancy alone is not enough: the caller must have bound the room. Housing keepers can see
    // any room.
    const isOwn = bindings.where({ userId: call.me.id, roomId }).length > 0
    return isOwn || hasRole(call, 'housingKeeper') ? summaryOf(roomId) : refuse('只能查看自己的房间')
  },
})

const declarations = collection<Owned<declarationApi.ResidenceDeclaration>>('talent-declaration', () =>
  [-28, -118, -205].map((days, index) => ({
    ...lin,
    areaName: '云谷新城',
    userPhone: people.lin.phone,
    picture: index === 2 ? null : picture(`identification-card door ${index}`, 'square'),
    fileLength: 1,
    applyTime: at(days, '20:05'),
  })),
)

resource(declarationApi, {
  findUserRent: call => {
    const tenancy = ownTenancy(call, call.input.cardNumber)
    // Without a tenancy the result is undefined rather than a refusal, so the app can look up a
    // card number before anything is declared.
    return tenancy && { ...tenancy, areaName: call.area.areaName }
  },
  save: call => {
    const tenancy = matchingTenancy(call, call.input)
    // The number of files is counted from the stored value, not taken from the input, and a
    // declaration without a picture is refused.
    const fileLength = storedFiles(call.input.picture).length
    if (!fileLength) refuse('请上传手持证件的照片')
    declarations.add({
      ...tenancy,
      userPhone: call.me.phone,
      picture: call.input.picture,
      fileLength,
      applyTime: now(),
    })
  },
  findPageList: ({ me, input }) => page(declarations.where({ userId: me.id }), input),
  findById: ({ me, id }) => requireOwn(me, declarations.get(id), '只能查看自己的申报'),
})

steps(
  '人才房入住',
  tenancies,
  ({ userName, cardNumber, buildingName, floorName, roomName }) =>
    `${userName} ${cardNumber} ${buildingName} ${floorName} ${roomName}`,
  {
    办理退房: {
      run: ({ id, roomId }) => {
        // The bindings have to go too. Otherwise `save` would keep refusing the room to its next
        // tenant as already bound.
        for (const binding of bindings.where({ roomId })) bindings.remove(binding.id)
        tenancies.remove(id)
      },
    },
  },
)

recordsEntry('自主申报', 'house-declare', '/pages/home/talent-room/declare/records', {
  menuCode: 'talent-declarations',
})
