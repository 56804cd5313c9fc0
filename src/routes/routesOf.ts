import type { PageWindow, Route, TitleButton } from '@/platform'

type Page = Awaited<ReturnType<NonNullable<Route['load']>>>

/** Every page is a chunk of its own. Parts of pages begin with a capital letter, pages never do. */
const builtPages = import.meta.glob<Page>(['/src/pages/**/*.vue', '!/src/pages/**/[A-Z]*.vue'])

/** Keeps the page once it is there: to be asked for it again takes the browser longer than a frame. */
function loaderOf(path: string): Route['load'] {
  const load = builtPages[`/src${path}.vue`]
  let page: Page | undefined
  return load && (async () => (page ??= await load()))
}

export const share: TitleButton = { type: 'share' }
export const homeButton: TitleButton = { type: 'home', color: '#000000' }
export const textButton = (text: string): TitleButton => ({ text })

type RouteSettings = PageWindow & Pick<Route, 'isTabBar' | 'isQuit'>

/** Routes of one package: path within it, then the title alone or the settings of the window. */
export function routesOf(root: string, pages: Record<string, string | RouteSettings>): Route[] {
  return Object.entries(pages).map(([name, settings]) => {
    const path = `${root}/${name}`
    return {
      ...(typeof settings === 'string' ? { title: settings } : settings),
      path,
      load: loaderOf(path),
    }
  })
}
