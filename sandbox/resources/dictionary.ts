import * as api from '@/api/dictionaryApi'
import { collection, resource } from '../kit'

const dictionary = collection<api.DictionaryItem & { id: string; parentCode: number }>('dictionary', () => [])

/** Gives a feature's dictionary its entries, as names by code. */
export const dictionaryOf = (parentCode: number, names: Record<string, string>) =>
  dictionary.addSamples(() => Object.entries(names).map(([code, name]) => ({ parentCode, code, name, status: 0 })))

resource(api, {
  getListByParentCode: ({ input }) => dictionary.rows.filter(row => row.parentCode === Number(input.parentCode)),
})
