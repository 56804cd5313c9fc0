/*
 * Drives `useCompanyLookup` with searches that the test answers by hand, so that replies can come
 * in any order, or after the user has chosen a company.
 */
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import type { InvoiceCompany } from '@/api/invoiceCompany'
import { useCompanyLookup } from './useCompanyLookup'

/**
 * Maps a typed name to the function that answers its search. Typing the same name twice would lose
 * the first one.
 */
const asked = vi.hoisted(() => new Map<string, (reply: { data: InvoiceCompany[] }) => void>())
vi.mock('@/api/invoiceCompany', () => ({
  findListByName: ({ name }: { name: string }) => new Promise(resolve => asked.set(name, resolve)),
}))

/**
 * The brackets matter: "云谷(" is typed below and must be matched as plain text, as it is no valid
 * regular expression.
 */
const branch = { payerName: '云谷(珠海)分公司', payerRegisterNo: '91A' }
const unregistered = { payerName: '云谷(筹)', payerRegisterNo: null }

function lookUp() {
  const header = reactive({ payerName: '', payerRegisterNo: '' })
  const lookup = useCompanyLookup(header)
  // Starts the search at once. The returned function answers it, and its promise settles when
  // `handleInput` has dealt with the reply.
  const type = (name: string) => {
    const typed = lookup.handleInput(name)
    return (...data: InvoiceCompany[]) => {
      asked.get(name)!({ data })
      return typed
    }
  }
  return { header, lookup, type }
}

test('the answer to an older search neither replaces newer results nor reopens the list of companies', async () => {
  const { header, lookup, type } = lookUp()
  const answerFirst = type('云')
  await type('云谷(')(branch, { payerName: '云谷科技', payerRegisterNo: '91B' })
  await answerFirst()
  expect(lookup.filterList).toEqual([branch])

  const answerLast = type('云谷(珠')
  lookup.searchClick(branch)
  await answerLast(branch)
  expect(header).toEqual(branch)
  expect(lookup.isShown).toBe(false)
})

test('the list says "no such company" only after the backend has found none', async () => {
  const { lookup, type } = lookUp()
  await type('云谷')(branch)
  const answer = type('墨溪')
  // The results still belong to "云谷". None contains "墨溪", but an empty list may not show before
  // the backend has answered for this name.
  expect(lookup.isShown).toBe(false)
  await answer()
  expect([lookup.isShown, lookup.filterList]).toEqual([true, []])
})

test('choosing a company without a tax number closes the list, but does not fill in the company', async () => {
  const { header, lookup, type } = lookUp()
  await type('云谷')(unregistered)
  expect(lookup.isShown).toBe(true)
  lookup.searchClick(unregistered)
  expect([header.payerName, lookup.isShown]).toEqual(['云谷', false])
})
