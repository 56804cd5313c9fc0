/*
 * Holds back edits to a user's profile until someone decides on them. A request stores only the
 * fields that differ from the present profile; approving copies these onto the person, and both
 * decisions remove the request, which lets the user file the next one.
 */
import * as api from '@/api/consumerUser'
import type { UserInfo } from '@/api/types'
import { storedFiles } from '@/common/files'
import { collection, now, refuse, resource, steps } from '../kit'
import { persons } from '../kit/session'

/**
 * The keys also decide which input fields can be changed at all and in what order the summary
 * names them.
 */
const fields = {
  nickName: '昵称',
  realName: '姓名',
  sex: '性别',
  birthday: '生日',
  mail: '邮箱',
  note: '签名',
  headPortrait: '头像',
}
const names = Object.keys(fields) as (keyof typeof fields)[]
/**
 * The position is the stored code, so the order matters. Code 0 gives an empty text, which the
 * summary shows as （空）.
 */
const sexes = ['', '男', '女', '保密']

interface ProfileChange {
  id: string
  userId: string
  wanted: Partial<Pick<UserInfo, keyof typeof fields>>
  createTime: string
}

/** Requested changes that nobody has decided on yet. */
const changes = collection<ProfileChange>('profileChange')

resource(api, {
  applyEditUser: ({ me, input }) => {
    if (changes.where({ userId: me.id }).length) refuse('已有正在审核的信息', 50003)
    // The input is compared with the picture's URL, so the stored value is resolved to one first.
    // Otherwise an unchanged picture would count as a change.
    const present = { ...me, headPortrait: storedFiles(me.headPortrait)[0]?.url ?? '' }
    // A field that was not sent is left alone, while one sent empty counts as a change if it held
    // something.
    const changed = names.filter(name => input[name] !== undefined && input[name] !== present[name])
    changes.add({
      userId: me.id,
      wanted: Object.fromEntries(changed.map(name => [name, input[name]])),
      createTime: now(),
    })
  },
})

function summary({ userId, wanted }: ProfileChange) {
  // Sex and picture are filled in even when not requested; the filter on wanted drops them again.
  const shown = { ...wanted, sex: sexes[wanted.sex ?? 0], headPortrait: '新图片' }
  const parts = names.filter(name => name in wanted).map(name => `${fields[name]}：${shown[name] || '（空）'}`)
  return `${persons.find(userId)?.realName} · ${parts.join('，') || '没有改动'}`
}

steps('修改个人信息', changes, summary, {
  通过: {
    run: ({ id, userId, wanted }) => {
      Object.assign(persons.get(userId), wanted)
      changes.remove(id)
    },
  },
  拒绝: { run: ({ id }) => changes.remove(id) },
})
