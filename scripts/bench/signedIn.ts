import type { Browser } from 'playwright-core'
import { commonPassword } from '../../sandbox/people'
import { people, signIn } from '../../test/flows/app'
import { newPhone } from './phone'

/** What the app has stored on a phone after somebody has signed in and seen the home tab. */
export async function signedIn(browser: Browser, url: string) {
  const { phone, page, close } = await newPhone(browser)
  await page.goto(url)
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.lin.phone, commonPassword)
  await phone.isAt('/pages/tabBars/home')
  await phone.sees('推荐')
  const state = await page.context().storageState()
  await close()
  return state
}

export interface UsedPhone {
  browser: Browser
  url: string
  state: Awaited<ReturnType<typeof signedIn>>
}
