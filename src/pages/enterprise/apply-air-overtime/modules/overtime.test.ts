import { expect, test } from 'vitest'
import { roomFields, totalTime } from './overtime'

test.each([
  ['2030-05-06', '2030-05-08', '09:30', '18:00', '25小时30分'],
  ['2030-05-31', '2030-06-02', '09:00', '17:00', '24小时0分'],
  ['2030-05-06', '2030-05-06', '18:01', '19:00', '0小时59分'],
  ['2030-05-06', '2030-05-06', '18:00', '18:00', '0小时0分'],
])('%s to %s, daily from %s to %s, makes %s', (startDate, endDate, startTime, endTime, total) => {
  expect(totalTime({ startDate, endDate, startTime, endTime })).toBe(total)
})

test('areas add up as text or number, and an unknown one counts as nothing', () => {
  const rooms = ['10.10', 20.2, null].map((contractArea, index) => ({
    roomId: `${index}`,
    roomName: `R${index}`,
    contractArea,
  }))
  expect(roomFields(rooms)).toEqual({ roomIds: '0,1,2', roomNames: 'R0,R1,R2', area: '30.30' })
})
