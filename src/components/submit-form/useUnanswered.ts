import { tellUser, userConfirms } from '@/common/modal'
import { openPages, toast } from '@/platform'
import { LAST_USER_ID, storedValue } from '@/store/cache'
import { noteStep } from '@/util/lastStep'

const listsOwn = /(记录|历史)$|^我的(订单|卡券|券|咨询)$/

/**
 * What a request is about: the `id` of a record, or the value itself. Most forms pass nothing, so all their requests
 * count as the same.
 */
const thingOf = (subject: unknown) => (subject instanceof Object ? (subject as { id?: unknown }).id : subject)
const thingsOf = (subject: unknown) => (Array.isArray(subject) ? subject : [subject]).map(thingOf)

/**
 * For requests whose answer was lost: tells the user where to look for the result, and asks before such a request is
 * sent again. `deed` returns the verb for these texts, such as 提交.
 */
export function useUnanswered(deed: () => string, check?: string) {
  const things = new Set<unknown>()
  const pages = [...openPages.value].reverse()

  /**
   * Returns the advice where to look for the result: `check`, if it is given. Otherwise it names a list, such as 我的订单,
   * if the title bar of an open page mentions one.
   */
  function wayToCheck() {
    if (check) return check
    const names = pages.flatMap(({ window }) => [window.title, ...(window.buttons ?? []).map(({ text }) => text)])
    const list = names.find(name => name && listsOwn.test(name))
    return list ? `请先在「${list}」中查看` : '请先查看结果，以免重复'
  }

  const isAbout = (subject: unknown) => thingsOf(subject).some(thing => things.has(thing))
  const former = () => `上次${deed()}未收到明确答复，可能已成功，${wayToCheck()}`

  return {
    /**
     * Notes that the answer was lost, and tells the user: by a dialog, or by a toast if `isHere` says that they have
     * left the page. Settles when the user has closed the dialog.
     */
    async tell(isHere: boolean | Promise<boolean>, subject?: unknown) {
      for (const thing of thingsOf(subject)) things.add(thing)
      noteStep({ isLost: true })
      const content = `未收到明确答复，${deed()}可能已成功，${wayToCheck()}`
      const user = storedValue(LAST_USER_ID)
      if (await isHere) await tellUser({ title: '结果未知', content })
      // Tell only the user who sent the request: the page may be gone because somebody else has signed in.
      else if (storedValue(LAST_USER_ID) === user) toast(content)
    },
    /** A text to add to a refusal: "already booked" may be due to the user's own first try, whose answer was lost. */
    reminder: (subject?: unknown) => (isAbout(subject) ? former() : ''),
    /** Call it when a later try has succeeded: the next one then needs no question. */
    forget: (subject?: unknown) => thingsOf(subject).forEach(thing => things.delete(thing)),
    mayRepeat: async (subject?: unknown) =>
      !isAbout(subject) ||
      userConfirms({
        title: `是否再次${deed()}`,
        content: former(),
        confirmText: `再次${deed()}`,
        cancelText: `暂不${deed()}`,
      }),
  }
}
