/** What a park should know of its settings before it hands the app out. */
export function warnOfSettings({ VITE_API_BASE_URL = '', VITE_UPDATE_KEY }) {
  if (/^http:/i.test(VITE_API_BASE_URL))
    console.warn(`${VITE_API_BASE_URL} is no https address: whoever shares a network with a user reads along.`)
  // With a path alone it is for browsers, which take none.
  if (!VITE_UPDATE_KEY && !VITE_API_BASE_URL.startsWith('/'))
    console.warn('VITE_UPDATE_KEY is not set: phones with this version take no updates, not even forced ones.')
}
