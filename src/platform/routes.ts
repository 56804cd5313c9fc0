import type { Component } from 'vue'

export interface TitleButton {
  /** Chooses the button's icon: `select` shows a drop-down mark, `text` (the default) no icon. */
  type?: 'text' | 'home' | 'share' | 'history' | 'select'
  text?: string
  color?: string
}

/** The title bar, colours and gestures of a page. Most pages set only `title`. */
export interface PageWindow {
  /**
   * A title such as "%index.home%" is translated (`common/locale`). If `title` is left out, the title bar shows the
   * app's name. If it is '', the title bar shows no title until the page sets one.
   */
  title?: string
  /** `own`: the page draws its header itself. `fading`: the title bar is transparent until the page is scrolled. */
  bar?: 'own' | 'fading'
  barColor?: string
  titleColor?: string
  background?: string
  /** The colour that shows above the page while the user pulls it down. */
  colorAbove?: string
  buttons?: TitleButton[]
  /** Text beside the back arrow. */
  backText?: string
  /** The page as a whole does not scroll; areas inside it do. */
  still?: boolean
  noSwipeBack?: boolean
  /** This page fades in, and the page behind it stays visible. */
  transparent?: boolean
  pullDown?: boolean
  /** A tab page that draws a tab bar of its own in place of the app's. */
  hasOwnTabBar?: boolean
}

/**
 * `src/routes` adds the field `path`, whose type is the union of all page paths. That type cannot be imported here,
 * since `src/routes` itself imports from this folder.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Registry {}

export type PagePath = Registry['path']
export type PageAddress = PagePath | `${PagePath}?${string}`

/**
 * For an address that is only known at run time, such as that of a menu entry: types it as a page address without
 * checking it. If there is no such page, opening it shows a message.
 */
export const uncheckedAddress = (address: string | null | undefined) => (address ?? '') as PageAddress

export interface Route<Path extends string = string> extends PageWindow {
  path: Path
  isTabBar?: boolean
  /**
   * Marks the page `tabBars/guide/judge`, which only chooses and opens the next page: a reload must not return to it.
   * On tab pages, it has no effect.
   */
  isQuit?: boolean
  /**
   * If set, a link or a typed address can open the page, too. Lists the query parameters that the page then receives.
   */
  opensByLink?: readonly string[]
  load: () => Promise<{ default: Component }>
}

const routes = new Map<string, Route>()

export function registerRoutes(list: Route[]) {
  for (const route of list) routes.set(route.path, route)
}

export const findRoute = (path: string) => routes.get(path)
export const allRoutes = () => [...routes.values()]
