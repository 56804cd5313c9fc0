import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { getToday } from '@/common/dates'
import MonthPanel from './MonthPanel.vue'

test.each([false, true])('today is confirmed without a tap, unless it is disabled: %s', async disabled => {
  const month = mount(MonthPanel, { props: { confirms: true, chosen: [], markDays: { [getToday()]: { disabled } } } })
  await month.find('.van-calendar__confirm').trigger('click')
  expect(month.emitted('choose')).toEqual(disabled ? undefined : [[[getToday()]]])
})
