/*
 * Checks how settings follow the build's environment. They are computed once, while their module
 * loads, so a test must stub the variables, reset the modules and only then import.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => vi.unstubAllEnvs())

test('a server address in the settings may end with a slash', async () => {
  const names = ['API_BASE_URL', 'PARKING_API_URL', 'PICTURE_SERVER', 'PARKING_SITE_URL', 'CANTEEN_SITE_URL']
  for (const name of names) vi.stubEnv(`VITE_${name}`, 'https://park.example.com/x/')
  vi.resetModules()
  const { settings } = await import('./settings')
  const { apiBaseUrl, parkingApiUrl, pictureServer, parkingSiteUrl, canteenSiteUrl } = settings
  for (const address of [apiBaseUrl, parkingApiUrl, pictureServer, parkingSiteUrl, canteenSiteUrl])
    expect(address).toBe('https://park.example.com/x')
})

test.each([
  ['', 'OrvaneKestrine+'],
  ['云谷通', '云谷通'],
])('with VITE_APP_NAME="%s", the title of the mall is "%s"', async (name, expected) => {
  // `parkNames` is loaded anew for each case, or the second would still see the name from the
  // first.
  vi.stubEnv('VITE_APP_NAME', name)
  vi.resetModules()
  expect((await import('./common/parkNames')).shopName).toBe(expected)
})
