/*
 * Serves the choices of building, floor and room, where each list depends on the choice before it,
 * and turns chosen ids back into names. An id is built from the parent's id and the name, so
 * renaming a building also changes the ids of its floors and rooms.
 */
import * as api from '@/api/buildingApi'
import * as floorApi from '@/api/floorApi'
import * as roomsApi from '@/api/rooms'
import { areaIds, idOf, orNull, resource } from '../kit'

interface Building {
  name: string
  floors: string[]
}

/**
 * The buildings of each area with their floors. The gatehouse has no floors: users can only choose the whole building.
 */
const buildings: Record<string, Building[]> = {
  [areaIds.yungu]: [
    { name: '1 号楼', floors: ['1 层', '2 层', '3 层', '4 层', '5 层'] },
    { name: '2 号楼', floors: ['1 层', '2 层', '3 层', '4 层', '5 层', '6 层'] },
    { name: '3 号楼', floors: ['1 层', '2 层', '8 层', '11 层', '12 层'] },
    { name: '南门岗亭', floors: [] },
  ],
  [areaIds.xincheng]: [
    { name: 'A 座', floors: ['1 层', '2 层', '3 层'] },
    { name: 'B 座', floors: ['1 层', '2 层'] },
  ],
  [areaIds.hupan]: [{ name: '湖畔楼', floors: ['1 层', '2 层'] }],
}

export const places = Object.entries(buildings).flatMap(([areaId, list]) =>
  list.map(({ name, floors }) => {
    const id = idOf(`${areaId}/${name}`)
    return {
      id,
      areaId,
      buildingName: name,
      floors: floors.map(floorName => ({ id: idOf(`${id}/${floorName}`), floorName })),
    }
  }),
)

/**
 * '8 层' gives 801, 802, 803, 805, 806 and 808. The first floor has no rooms to choose.
 */
const roomNames = (floorName: string) =>
  floorName === '1 层' ? [] : [1, 2, 3, 5, 6, 8].map(room => `${parseInt(floorName)}0${room}`)

resource(api, {
  optionList: ({ text }) =>
    places.filter(({ areaId }) => areaId === text('areaId')).map(({ id, buildingName }) => ({ id, buildingName })),
})

resource(floorApi, {
  optionList: ({ text }) => orNull(places.find(({ id }) => id === text('buildingId'))?.floors ?? []),
})

resource(roomsApi, {
  optionList: ({ text }) => {
    // Floor ids include the building, so all buildings can be searched at once. An unknown floor
    // gives undefined and not a list.
    const floor = places.flatMap(({ floors }) => floors).find(({ id }) => id === text('floorId'))
    return (
      floor && orNull(roomNames(floor.floorName).map(roomName => ({ id: idOf(`${floor.id}/${roomName}`), roomName })))
    )
  },
})

/** The names of the chosen building, floor and room. What the user has not chosen has the name null. */
export function placeNames(buildingId: string, floorId: string, roomId: string) {
  // Each level is searched inside the one above, so a floor of another building gives null, and so
  // does its room. Room ids are not stored, so they are computed again from the names until one
  // matches.
  const building = places.find(({ id }) => id === buildingId)
  const floor = building?.floors.find(({ id }) => id === floorId)
  const roomName = floor && roomNames(floor.floorName).find(name => idOf(`${floor.id}/${name}`) === roomId)
  return {
    buildingName: building?.buildingName ?? null,
    floorName: floor?.floorName ?? null,
    roomName: roomName ?? null,
  }
}
