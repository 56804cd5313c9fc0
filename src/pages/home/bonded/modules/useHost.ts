import { reactive, ref, watch } from 'vue'
import { findListByItem } from '@/api/bondedCompanyEmployee'
import { isCode } from '@/common/codeTable'
import { nameRules } from '@/common/fieldRules'
import { failureText } from '@/util/request'
import { phoneRules } from './rules'

const nobody = { hostName: '', hostTelephone: '', hostId: '' }

/** Finds a visit's host in the chosen park: by name, and by phone as well where several bear it. */
export function useHost(itemCode: () => string) {
  const host = reactive({ ...nobody })
  const asksPhone = ref(false)

  watch(itemCode, (_, before) => {
    // The first park comes by itself, and may be late: a name that was typed before is meant for it.
    if (before) Object.assign(host, nobody)
    asksPhone.value = false
  })

  const byName = () => ({ itemCode: String(itemCode()), userName: host.hostName })
  const byPhone = () => ({ ...byName(), telephone: host.hostTelephone })

  const isTyped = (asked: object, query: typeof byName) => JSON.stringify(asked) === JSON.stringify(query())

  /** A field's rule. An answer about what is no longer typed changes nothing. */
  const lookUp = (query: typeof byName, missing: string, found?: (phones: string[], total: number) => void) => ({
    async validator() {
      // Without a park there is nothing to look in, and its own field says so.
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
    // The phone of a former single match is not for the visitor's eyes.
    else if (!asksPhone.value) host.hostTelephone = ''
    asksPhone.value = total > 1
  }

  /** Whether name and phone stand for exactly one employee, who then is the host. */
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
