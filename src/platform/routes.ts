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

export interface Route extends PageWindow {
  path: string
  isTabBar?: boolean
  /** The back key leaves the app instead of going back. */
  isQuit?: boolean
  /** Absent while the page is not built. */
  load?: () => Promise<{ default: Component }>
}

const routes = new Map<string, Route>()

export function registerRoutes(list: Route[]) {
  for (const route of list) routes.set(route.path, route)
}

export const findRoute = (path: string) => routes.get(path)
export const allRoutes = () => [...routes.values()]
