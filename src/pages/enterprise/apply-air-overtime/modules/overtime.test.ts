/*
 * Checks the fields that the overtime form derives from a period and from the chosen rooms.
 */
import { expect, test } from 'vitest'
import { overtimeFields, roomFields } from './overtime'

// Each day runs 510 minutes; three days make 1530, which is 25 hours and 30 minutes.
test('overtime of several days begins on the first and ends on the last, and its total counts the hours of each', () => {
  const period = { startDate: '2030-05-06', endDate: '2030-05-08', startTime: '09:30', endTime: '18:00' }
  expect(overtimeFields(period)).toEqual({
    beginTime: '2030-05-06 09:30:00',
    endTime: '2030-05-08 18:00:00',
    total: '25小时30分',
  })
})

// The first row crosses the end of May: 3 days of 480 minutes are 1440, or 24 hours.
test.each([
  ['2030-05-31', '2030-06-02', '09:00', '17:00', '24小时0分'],
  ['2030-05-06', '2030-05-06', '18:01', '19:00', '0小时59分'],
  ['2030-05-06', '2030-05-06', '18:00', '18:00', '0小时0分'],
])('overtime from %s to %s, daily from %s to %s, makes %s', (startDate, endDate, startTime, endTime, total) => {
  expect(overtimeFields({ startDate, endDate, startTime, endTime }).total).toBe(total)
})

// `area` is a text with two decimals, so 10.10 and 20.2 give '30.30', with the final zero kept.
test('the sizes of the rooms add up, whether they are texts or numbers, and a missing size counts as 0', () => {
  const rooms = ['10.10', 20.2, null].map((contractArea, index) => ({
    roomId: `${index}`,
    roomName: `R${index}`,
    contractArea,
  }))
  expect(roomFields(rooms)).toEqual({ roomIds: '0,1,2', roomNames: 'R0,R1,R2', area: '30.30' })
})
