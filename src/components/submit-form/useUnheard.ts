import { lostAnswer } from '@/common/lostAnswer'
import { tellUser, userConfirms } from '@/common/modal'
import { openPages, toast } from '@/platform'
import { LAST_USER_ID, storedValue } from '@/store/cache'
import { nextMoment } from '@/util/moments'

const listsOwn = /(记录|历史)$|^我的(订单|卡券|券|咨询)$/

/** What somebody chose from a list is told by its `id`; else it is the same form again, whatever it holds by now. */
const thingOf = (choice: unknown) => (choice instanceof Object ? (choice as { id?: unknown }).id : choice)
const thingsOf = (choice: unknown) => (Array.isArray(choice) ? choice : [choice]).map(thingOf)

/**
 * No answer is not a no: what was sent and got none may have been taken. The user reads where to look, and is asked before
 * the same goes out again.
 */
export function useUnheard(deed: () => string, check?: string, things = new Set<unknown>()) {
  const pages = [...openPages.value].reverse()

  /** The list of what was sent: this page, one that its title bar leads to, or the same of the nearest page below. */
  function wayToCheck() {
    if (check) return check
    const names = pages.flatMap(({ window }) => [window.title, ...(window.buttons ?? []).map(({ text }) => text)])
    const list = names.find(name => name && listsOwn.test(name))
    return list ? `请先在「${list}」中查看` : '请先查看结果，以免重复'
  }

  const isAbout = (choice: unknown) => thingsOf(choice).some(thing => things.has(thing))
  const former = () => `上次${deed()}未收到明确答复，可能已成功，${wayToCheck()}`

  return {
    /** Settles when it was read. A user who has gone is told by a notice. */
    async tell(isHere: boolean | Promise<boolean>, choice?: unknown) {
      for (const thing of thingsOf(choice)) things.add(thing)
      lostAnswer.value = nextMoment()
      const content = `未收到明确答复，${deed()}可能已成功，${wayToCheck()}`
      const user = storedValue(LAST_USER_ID)
      if (await isHere) await tellUser({ title: '结果未知', content })
      // Unless the page has gone because somebody else has signed in.
      else if (storedValue(LAST_USER_ID) === user) toast(content)
    },
    /** Beside a refusal, which may come of the one that was taken. */
    reminder: (choice?: unknown) => (isAbout(choice) ? former() : ''),
    /** It has been taken since. */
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
