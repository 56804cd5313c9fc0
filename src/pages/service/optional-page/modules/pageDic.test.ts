/*
 * Checks which form a service type leads to.
 */
import { expect, test } from 'vitest'
import { consultFormOf } from './pageDic'

// Types are compared strictly as text, so the number 10 gets the fallback, like the unlisted "13".
test.each([
  ['10', 'financing'],
  ['11', 'policy'],
  ['12', 'talent'],
  ['13', 'park'],
  [10, 'park'],
  [null, 'park'],
])('a consultation about the service type %j uses the %s form', (serviceType, form) => {
  expect(consultFormOf(serviceType)).toMatchObject({
    pagePath: `/pages/service/optional-form/${form}-service`,
    channelKey: `key-2-${form}-service`,
  })
})
