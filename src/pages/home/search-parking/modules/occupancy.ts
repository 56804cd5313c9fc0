import type { ParkingPlaceItem, ParkingPlaces } from '@/api/common'
import { isCode } from '@/common/codeTable'

const colors = { green: '#82d485', yellow: '#ddbd90', red: '#d07d7d' }

function withOccupancy(item: ParkingPlaceItem) {
  const total = Number(item.sumCount)
  const taken = (total - Number(item.oddPlace ?? NaN)) / total
  // If a number is missing, or the car park has no spaces at all, its occupancy is unknown: draw it red, like a full
  // one.
  const isKnown = Number.isFinite(taken)
  const value = isKnown ? Math.min(1, Math.max(0, taken)) : 0
  const band = !isKnown || value >= 0.9 ? 'red' : value > 0.5 ? 'yellow' : 'green'
  const color = colors[band]
  return {
    ...item,
    value,
    rate: isKnown ? `${(100 * value).toFixed(2)}%` : '--',
    picture: `./static/images/parking_${band}.png`,
    pieStyle: {
      circular: '128rpx',
      animite: true,
      ring: 0.75,
      color,
      numberShow: true,
      numberSize: '24rpx',
      numberColor: color,
    },
  }
}

/**
 * Reads the car parks from the JSON text that the parking provider has sent. Undefined if it is unreadable or reports a
 * failure.
 */
export function readOccupancy(text: string) {
  try {
    const { resCode, datas } = JSON.parse(text) as ParkingPlaces
    return isCode(resCode, 1) ? (datas ?? []).map(withOccupancy) : undefined
  } catch {
    return undefined
  }
}
