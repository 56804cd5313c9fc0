/*
 * Joins the route lists of the app's sections into one flat array and derives the type of the
 * known paths from it.
 */
import discover from './discover'
import enterprise from './enterprise'
import home from './home'
import hongKong from './hongKong'
import login from './login'
import main from './main'
import pass from './pass'
import safeStudy from './safeStudy'
import service from './service'
import specialAround from './specialAround'
import specialHome from './specialHome'
import specialMall from './specialMall'
import specialMoment from './specialMoment'
import specialNews from './specialNews'
import user from './user'
import zone from './zone'

export const routes = [
  main,
  home,
  service,
  discover,
  pass,
  enterprise,
  user,
  login,
  zone,
  hongKong,
  safeStudy,
  specialNews,
  specialHome,
  specialAround,
  specialMall,
  specialMoment,
].flat()

/**
 * Merges the union of these paths into `Registry`. It consists of exact paths, such as
 * `/pages/safe-study/detail`, because `routesOf` keeps root and name as literal types.
 */
declare module '@/platform/routes' {
  interface Registry {
    path: (typeof routes)[number]['path']
  }
}
