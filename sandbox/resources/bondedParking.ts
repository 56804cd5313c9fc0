/*
 * Answers both unaudited counts with a fixed zero, without looking at any records.
 */
import * as api from '@/api/bondedParking'
import { resource } from '../kit'

resource(api, {
  getRegistered: () => ({ unauditedNum: 0 }),
  getReservation: () => ({ unauditedNum: 0 }),
})
