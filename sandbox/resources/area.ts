import { areas } from '../kit/session'
import { resource } from '../kit'

resource('/area', {
  'GET getAreaOption': () => areas.rows,
})
