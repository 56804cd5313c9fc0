import { watch } from 'vue'
import type { UserInfo } from '@/api/types'
import { useUserStore } from '@/store'

/** Fills a form from the session's user, and anew when that record changes; fields that were edited keep their text. */
export function followUser<Form extends object>(form: Form, fieldsOf: (user: UserInfo) => Partial<Form>) {
  const taken = { ...form }
  watch(
    () => useUserStore().userInfo,
    user => {
      const given = fieldsOf(user)
      for (const field of Object.keys(given) as (keyof Form)[]) {
        if (given[field] && form[field] === taken[field]) form[field] = taken[field] = given[field]
      }
    },
    { immediate: true },
  )
}
