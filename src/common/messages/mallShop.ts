import type { ShopAddress } from '@/api/shopAddress'
import type { MallCategory } from '@/api/shopCategory'

declare module '@/platform/messages' {
  interface PageMessages {
    /** Which goods to list: those of a category, or those found by a keyword. */
    channe_mall_classification_good_list: MallCategory | string
    channe_classification_search: string
    'channe_special-mall_address_add': ShopAddress
    /** An address as the user has just saved it. */
    savedAddress: Omit<ShopAddress, 'id'>
  }
}
