import { reactive, ref, watch } from 'vue'
import { findListByItem } from '@/api/bondedCompanyEmployee'
import { isCode } from '@/common/codeTable'
import { nameRules } from '@/common/fieldRules'
import { failureText } from '@/util/request'
import { phoneRules } from './rules'

const nobody = { hostName: '', hostTelephone: '', hostId: '' }

/** Finds a visit's host in the chosen park: by name, and by phone as well if several employees have that name. */
export function useHost(itemCode: () => string) {
  const host = reactive({ ...nobody })
  const asksPhone = ref(false)

  watch(itemCode, (_, before) => {
    // Clear the host when the visitor changes the park. Keep it when the picker chooses the first park by itself, once
    // the list has loaded: the visitor may have typed a name before that.
    if (before) Object.assign(host, nobody)
    asksPhone.value = false
  })

  const byName = () => ({ itemCode: String(itemCode()), userName: host.hostName })
  const byPhone = () => ({ ...byName(), telephone: host.hostTelephone })

  const isTyped = (asked: object, query: typeof byName) => JSON.stringify(asked) === JSON.stringify(query())

  /**
   * A rule for the name or the phone field: the chosen park must have an employee with the typed name, or name and
   * phone. What the backend finds does not count if the user has changed the text meanwhile.
   */
  const lookUp = (query: typeof byName, missing: string, found?: (phones: string[], total: number) => void) => ({
    async validator() {
      // Without a chosen park there is nowhere to look; the park's own field shows that error.
      if (!itemCode()) return true
      const asked = query()
      try {
        const { data } = await findListByItem(asked)
        if (!isTyped(asked, query)) return true
        if (!Number(data?.total)) return missing
        found?.(data.list?.map(({ telephone }) => telephone) ?? [], Number(data.total))
        return true
      } catch (error) {
        return failureText(error)
      }
    },
  })

  function takeNamed([phone = '']: string[], total: number) {
    if (total === 1) host.hostTelephone = phone
    // If several employees have the name, the phone field appears. Empty it first: it may hold the number of an
    // employee who was found before, which the visitor must not see.
    else if (!asksPhone.value) host.hostTelephone = ''
    asksPhone.value = total > 1
  }

  /** Looks up the host's id before the visit is saved. False if name and phone do not identify exactly one employee. */
  async function settle() {
    const asked = byPhone()
    const { data } = await findListByItem(asked)
    const only = isCode(data?.total, 1) && isTyped(asked, byPhone) ? data.list?.[0] : undefined
    if (only) Object.assign(host, { hostId: only.id, hostTelephone: only.telephone })
    return !!only
  }

  return {
    host,
    asksPhone,
    settle,
    hostNameRules: [...nameRules('请输入受访人姓名'), lookUp(byName, '受访人不存在该访问区域', takeNamed)],
    hostPhoneRules: [...phoneRules('请输入受访人电话'), lookUp(byPhone, '手机号与受访人不一致')],
  }
}
