import { settings } from '@/settings'

/** Heads the mall and its orders. Only our own name has a longer form. */
export const shopName = settings.appName === 'Kestrine+' ? 'OrvaneKestrine+' : settings.appName

/** What the park calls its places and papers. */
export const parkNames = {
  /** Also sent with each reservation in its car park. */
  building: 'Orvane大厦',
  canteen: 'Orvane大食堂',
  incubator: 'Brightforge',
  districtNews: 'Orvane动态',
  ferryForm: 'Orvane合作区创业及就业港澳人士优惠船票申请表',
}
