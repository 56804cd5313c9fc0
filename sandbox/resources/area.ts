/*
 * Returns all areas as they are once a username is given, and refuses the call without one.
 */
import * as api from '@/api/area'
import { areas } from '../kit/session'
import { refuse, resource } from '../kit'

resource(api, {
  getAreaOption: ({ input }) => (input.username ? areas.rows : refuse('缺少用户名')),
})
