/*
 * Visits the pass tab with and without a named person, and an invitation found by the visitor's
 * phone number.
 */
import * as visitor from '@/api/visitor'
import { first, firstPage, people, visits } from '../visit'

export default visits({
  '/pages/tabBars/pass': [{}, { as: people.su }],
  '/pages/pass/invite/records-detail': {
    send: async ({ me }) => ({ 'key-2-invite-detail': await first(visitor.list({ ...firstPage, keyName: me.phone })) }),
    sees: '云谷智能科技',
  },
})
