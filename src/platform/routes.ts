import type { Component } from 'vue'

export interface TitleButton {
  /** A text button unless stated otherwise; `select` is a text with a drop-down mark. */
  type?: 'text' | 'home' | 'share' | 'history' | 'select'
  text?: string
  color?: string
}

/** How the window of a page looks; what is left out takes the app's defaults. */
export interface PageWindow {
  /** "%key%" is looked up in the message tables; absent: the app's name; empty: none until the page sets one. */
  title?: string
  /** `own`: the page draws its header itself; `fading`: transparent until the page is scrolled. */
  bar?: 'own' | 'fading'
  barColor?: string
  titleColor?: string
  background?: string
  /** What shows above the page while it is pulled down. */
  colorAbove?: string
  buttons?: TitleButton[]
  /** Text beside the back arrow. */
  backText?: string
  /** The page as a whole does not scroll; areas inside it do. */
  still?: boolean
  noSwipeBack?: boolean
  /** The page below stays visible; opens with a fade. */
  transparent?: boolean
  pullDown?: boolean
  /** A tab page that draws a tab bar of its own in place of the app's. */
  hasOwnTabBar?: boolean
}

/** `src/routes` adds `path`, the type of all page paths: this folder must not import from there. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Registry {}

export type PagePath = Registry['path']
export type PageAddress = PagePath | `${PagePath}?${string}`

/** For an address that is data, as a menu entry's. Where it names no page, opening it tells the user. */
export const uncheckedAddress = (address: string | null | undefined) => (address ?? '') as PageAddress

export interface Route<Path extends string = string> extends PageWindow {
  path: Path
  isTabBar?: boolean
  /** For pages that never lie above another one: there the back key leaves the app. */
  isQuit?: boolean
  /** Also opens from an address that was typed or linked, with no more of its query than these names. */
  opensByLink?: readonly string[]
  load: () => Promise<{ default: Component }>
}

const routes = new Map<string, Route>()

export function registerRoutes(list: Route[]) {
  for (const route of list) routes.set(route.path, route)
}

export const findRoute = (path: string) => routes.get(path)
export const allRoutes = () => [...routes.values()]
