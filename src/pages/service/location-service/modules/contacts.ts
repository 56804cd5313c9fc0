import type { RentListing } from '@/api/rent'

/** A row for each phone number, with the name at the same place in `contact`. A single number gets all the names. */
export function contactsOf({ contact, phone }: Pick<RentListing, 'contact' | 'phone'>) {
  if (!phone) return []
  const names = phone.includes(',') ? contact?.split(',') : [contact]
  return phone.split(',').map((number, index) => ({ name: names?.[index] ?? '', phone: number }))
}
