/*
 * Checks which day the confirm button of the month reports: today if nothing was tapped, otherwise
 * the tapped day, even after new props.
 */
import { mount } from '@vue/test-utils'
import { addDays } from 'date-fns'
import { expect, test } from 'vitest'
import { dayText, getDayAll, getToday } from '@/common/dates'
import MonthPanel from './MonthPanel.vue'

test.each([false, true])('today can be confirmed without a tap on it unless closed (closed: %s)', async disabled => {
  const month = mount(MonthPanel, { props: { confirms: true, chosen: [], markDays: { [getToday()]: { disabled } } } })
  await month.find('.van-calendar__confirm').trigger('click')
  // The outer array lists the events, the next one the arguments, and the innermost the chosen
  // days.
  expect(month.emitted('choose')).toEqual(disabled ? undefined : [[[getToday()]]])
})

test('a tapped day stays chosen while the marks of the days reload', async () => {
  const [today, tomorrow] = getDayAll(getToday(), dayText(addDays(new Date(), 1)))
  const days = { confirms: true, min: today, max: tomorrow }
  const month = mount(MonthPanel, { props: { ...days, chosen: [today], markDays: {} } })
  // `min` and `max` leave two days enabled, so index 1 is tomorrow.
  await month.findAll('.van-calendar__day:not(.van-calendar__day--disabled)')[1].trigger('click')
  // The props have the same content but are new objects, as after a reload. `chosen` still says
  // today, and must not undo the tap.
  await month.setProps({ chosen: [today], markDays: {} })
  await month.find('.van-calendar__confirm').trigger('click')
  expect(month.emitted('choose')).toEqual([[[tomorrow]]])
})
