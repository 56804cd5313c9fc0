import { expect, test } from 'vitest'
import { canPay, depositTotal, latestCollection, owesDeposit } from './borrowing'

test.each([
  [1, 12.5, 3, '37.50'],
  [1, 19.99, 1, '19.99'],
  [1, '8.205', 3, '24.62'],
  [1, null, 2, ''],
  [0, 20, 2, ''],
])('type %i, deposit %j, %i pieces: the total deposit is %j', (type, deposit, count, total) => {
  expect(depositTotal({ type, deposit }, count)).toBe(total)
})

test.each([
  [{}, true],
  [{ payStatus: null }, true],
  [{ deposit: '0.50' }, true],
  [{ deposit: '0.00' }, false],
  [{ payStatus: '2' }, false],
  [{ payStatus: '3' }, false],
  [{ status: 2 }, false],
  [{ itemType: 0 }, false],
])('the deposit for a borrowing with %j can be paid: %s', (difference, isPayable) => {
  expect(canPay({ itemType: 1, deposit: '20.00', status: 0, payStatus: '1', ...difference })).toBe(isPayable)
})

test('an approved borrowing may still owe its deposit, a cancelled or refused one does not', () => {
  const owing = [-1, 0, 1, 2].filter(status => owesDeposit({ itemType: 1, deposit: '20.00', status, payStatus: '1' }))
  expect(owing).toEqual([0, 2])
})

test('borrowed items have to be collected within 24 hours of the application', () => {
  expect(latestCollection(new Date(2030, 1, 28, 9, 30))).toEqual(new Date(2030, 2, 1, 9, 30))
})
