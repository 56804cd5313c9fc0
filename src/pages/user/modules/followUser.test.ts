/*
 * Takes one form through an edit and a later change of the user record, to show that only
 * untouched fields follow the record.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { nextTick, reactive } from 'vue'
import type { UserInfo } from '@/api/types'
import { useUserStore } from '@/store'
import { followUser } from './followUser'

test('a changed record of the user reaches the fields that he has not edited', async () => {
  setActivePinia(createPinia())
  const session = useUserStore()
  session.saveUserInfo({ realName: '林可', mail: 'old@yungu.example' } as UserInfo)
  const form = reactive({ name: '', email: '' })
  followUser(form, ({ realName, mail }) => ({ name: realName, email: mail }))
  // `name` now differs from the value last filled in, so the new record skips it, while `email`
  // still equals its old value and is replaced.
  form.name = '林小可'
  session.saveUserInfo({ realName: '林可可', mail: 'new@yungu.example' } as UserInfo)
  await nextTick()
  expect(form).toEqual({ name: '林小可', email: 'new@yungu.example' })
})
