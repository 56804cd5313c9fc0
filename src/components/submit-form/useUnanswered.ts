import { lostAnswer } from '@/common/lostAnswer'
import { tellUser, userConfirms } from '@/common/modal'
import { openPages, toast } from '@/platform'
import { LAST_USER_ID, storedValue } from '@/store/cache'
import { nextSequence } from '@/util/sequence'

const listsOwn = /(记录|历史)$|^我的(订单|卡券|券|咨询)$/

/**
 * What a step is about: for a row of a list its `id`, for one of several buttons its `choice`, so that another one
 * needs no question. For a form undefined, so that each further try is asked about, whatever the user has changed in
 * the fields.
 */
const thingOf = (choice: unknown) => (choice instanceof Object ? (choice as { id?: unknown }).id : choice)
const thingsOf = (choice: unknown) => (Array.isArray(choice) ? choice : [choice]).map(thingOf)

/**
 * If a save gets no answer, the backend may have done it all the same. So the user reads where to look, and is asked
 * before the same is sent again. `deed` is the word for it, 提交 for instance. `things` remembers what got no answer:
 * for this page, unless several pages share it.
 */
export function useUnanswered(deed: () => string, check?: string, things = new Set<unknown>()) {
  const pages = [...openPages.value].reverse()

  /**
   * Names the list in which the user can look: the first title like …记录 or 我的订单 among this page, the buttons of
   * its title bar, and then the same of the pages below, the nearest first.
   */
  function wayToCheck() {
    if (check) return check
    const names = pages.flatMap(({ window }) => [window.title, ...(window.buttons ?? []).map(({ text }) => text)])
    const list = names.find(name => name && listsOwn.test(name))
    return list ? `请先在「${list}」中查看` : '请先查看结果，以免重复'
  }

  const isAbout = (choice: unknown) => thingsOf(choice).some(thing => things.has(thing))
  const former = () => `上次${deed()}未收到明确答复，可能已成功，${wayToCheck()}`

  return {
    /** Settles when the user has closed the dialog. If `isHere` says that they have left the page, a toast tells them. */
    async tell(isHere: boolean | Promise<boolean>, choice?: unknown) {
      for (const thing of thingsOf(choice)) things.add(thing)
      lostAnswer.value = nextSequence()
      const content = `未收到明确答复，${deed()}可能已成功，${wayToCheck()}`
      const user = storedValue(LAST_USER_ID)
      if (await isHere) await tellUser({ title: '结果未知', content })
      // Tell nobody else: the page may be gone because another user has signed in.
      else if (storedValue(LAST_USER_ID) === user) toast(content)
    },
    /** An addition to a refusal: "already booked" may be due to the user's own first try, whose answer was lost. */
    reminder: (choice?: unknown) => (isAbout(choice) ? former() : ''),
    /** For a later try that has succeeded: the next one needs no question. */
    forget: (choice?: unknown) => thingsOf(choice).forEach(thing => things.delete(thing)),
    mayRepeat: async (choice?: unknown) =>
      !isAbout(choice) ||
      userConfirms({
        title: `是否再次${deed()}`,
        content: former(),
        confirmText: `再次${deed()}`,
        cancelText: `暂不${deed()}`,
      }),
  }
}
