import type { PageWindow, Route, TitleButton } from '@/platform'

type Page = Awaited<ReturnType<Route['load']>>

/**
 * Returns the function that loads a page's code. It keeps the loaded page: even a repeated `import()` takes the browser
 * longer than a frame. `pageFiles` is a large list that the home tab does not need, so it is loaded only when another
 * page opens.
 */
function loaderOf(path: string): Route['load'] {
  let page: Page | undefined
  return async () => (page ??= await (await import('./pageFiles')).default[`/src${path}.vue`]())
}

export const share: TitleButton = { type: 'share' }
/** Leads to the home tab. Its icon is black, or light on a dark theme. */
export const homeButton: TitleButton = { type: 'home', color: 'hsl(0, 0%, calc(var(--lift) * 70%))' }
export const textButton = (text: string): TitleButton => ({ text })

type RouteSettings = PageWindow & Pick<Route, 'isTabBar' | 'isQuit' | 'opensByLink'>

/**
 * Makes a route for each page that `pages` names by its path within the folder `root`. The value is the page's title
 * alone, or all settings of the page.
 */
export function routesOf<Root extends string, Name extends string>(
  root: Root,
  pages: Record<Name, string | RouteSettings>,
): Route<`${Root}/${Name}`>[] {
  return Object.entries<string | RouteSettings>(pages).map(([name, settings]) => {
    const path = `${root}/${name as Name}` as const
    return {
      ...(typeof settings === 'string' ? { title: settings } : settings),
      path,
      load: loaderOf(path),
    }
  })
}
