import { settings } from '@/settings'

/** The mall's name: the app's name, except that the mall of "Kestrine+" has a longer one. */
export const shopName = settings.appName === 'Kestrine+' ? 'OrvaneKestrine+' : settings.appName

/** What the park calls its places, its district news and its form for ferry tickets. */
export const parkNames = {
  /** The main building; its name is also sent with each reservation of a parking space. */
  building: 'Orvane大厦',
  canteen: 'Orvane大食堂',
  incubator: 'Brightforge',
  districtNews: 'Orvane动态',
  ferryForm: 'Orvane合作区创业及就业港澳人士优惠船票申请表',
}
