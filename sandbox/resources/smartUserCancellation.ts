/*
 * Collects requests to delete an account, at most one open request per user. The office either
 * carries one out or rejects it, and rejecting removes the request, so the user can apply again.
 */
import * as api from '@/api/smartUserCancellation'
import { collection, now, refuse, resource, steps } from '../kit'
import { persons, sessions } from '../kit/session'

const requests = collection<{ id: string; userId: string; createTime: string }>('cancellation')

resource(api, {
  applyCancellation: ({ me }) => {
    if (requests.where({ userId: me.id }).length) refuse('已提交申请，无需重复提交', 300)
    requests.add({ userId: me.id, createTime: now() })
  },
})

steps(
  '注销账户',
  requests,
  ({ userId, createTime }) => `${persons.find(userId)?.realName} · ${createTime} 申请注销账户`,
  {
    注销: {
      run: ({ id, userId }) => {
        // Ends all of the person's sessions, so none is left pointing to a removed person.
        sessions.rows = sessions.rows.filter(({ personId }) => personId !== userId)
        persons.remove(userId)
        requests.remove(id)
      },
    },
    驳回: { run: ({ id }) => requests.remove(id) },
  },
)
