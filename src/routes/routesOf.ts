import type { PageWindow, Route, TitleButton } from '@/platform'

type Page = Awaited<ReturnType<NonNullable<Route['load']>>>

/** Only the names: the table that tells where each page lies would slow the start, and comes with the first need. */
const built = new Set(Object.keys(import.meta.glob(['/src/pages/**/*.vue', '!/src/pages/**/[A-Z]*.vue'])))

/** Keeps the page once it is there: to be asked for it again takes the browser longer than a frame. */
function loaderOf(path: string): Route['load'] {
  const file = `/src${path}.vue`
  if (!built.has(file)) return undefined
  let page: Page | undefined
  return async () => (page ??= await (await import('./builtPages')).default[file]())
}

export const share: TitleButton = { type: 'share' }
export const homeButton: TitleButton = { type: 'home', color: '#000000' }
export const textButton = (text: string): TitleButton => ({ text })

type RouteSettings = PageWindow & Pick<Route, 'isTabBar' | 'isQuit'>

/** Routes of one package: path within it, then the title alone or the settings of the window. */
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
