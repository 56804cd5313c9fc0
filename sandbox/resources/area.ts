import * as api from '@/api/area'
import { areas } from '../kit/session'
import { resource } from '../kit'

resource(api, {
  getAreaOption: () => areas.rows,
})
