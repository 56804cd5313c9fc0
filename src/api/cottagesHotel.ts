import { get } from '@/util/request'

export const optionList = get<object, { id: string; name: string; contactsPhone: string }[]>(
  '/cottagesHotel/optionList',
)
