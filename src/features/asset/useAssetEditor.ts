import { reactive } from 'vue'
import type { AssetDraft } from '@/api/fixedAsset'
import { toastThenBack } from '@/components/submit-form/ends'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { doWithout, emitAppEvent, usePage } from '@/platform'
import { useUserStore } from '@/store'
import { isInUse, statusOf } from './asset'
import { blankAsset, type FieldName } from './fields'
import { currentOwner, type AssetRegister } from './register'

const nameSources: Partial<Record<FieldName, `find${'Type' | 'Department' | 'UseDepartment' | 'Duty'}List`>> = {
  type: 'findTypeList',
  fromDepartmentName: 'findDepartmentList',
  useDepartmentName: 'findUseDepartmentList',
  dutyName: 'findDutyList',
}

/** What the asset form and the transfer share: the record in the making, the names to pick from, and the way to the end. */
export function useAssetEditor({ api, statuses }: AssetRegister, send: (asset: AssetDraft) => Promise<unknown>) {
  const page = usePage()
  const session = useUserStore()
  const form = reactive(blankAsset())
  const names = reactive<Partial<Record<FieldName, string[]>>>({})

  /** One after the other; a list that fails stays missing, and is asked for with the next call. */
  async function loadNames(...fields: FieldName[]) {
    for (const field of fields) {
      const source = nameSources[field]
      if (!source || names[field]) continue
      const reply = await api[source](currentOwner()).catch(doWithout)
      if (reply) names[field] = reply.data ?? []
    }
  }

  function setStatus(status: AssetDraft['status']) {
    Object.assign(form, { status, statusName: statusOf(statuses, status)?.label ?? '' })
    if (!isInUse(form)) Object.assign(form, { userName: '', useDepartmentName: '' })
  }

  async function loadAsset(modelId: string) {
    const reply = await api.findById({ modelId })
    if (reply.data) {
      Object.assign(form, reply.data, { id: modelId, note: reply.data.note ?? '' })
      setStatus(form.status)
    }
    return reply
  }

  function set(field: FieldName, text: string | null) {
    form[field] = text
  }

  const submit = useSubmit(
    () => send({ ...form, operateName: session.userInfo.realName || session.userInfo.userName }),
    {
      invalidText: '请完善表单信息',
      done: () => {
        emitAppEvent('reloadAssetManageRecord')
        page.answer('refreshData')
      },
      end: toastThenBack('提交成功'),
    },
  )

  return {
    form,
    names,
    statusLabels: statuses.map(({ label }) => label),
    loadNames,
    loadAsset,
    set,
    submit,
    pickStatus: (picked: string) => setStatus(statuses.find(({ label }) => label === picked)?.key ?? ''),
  }
}

export type AssetEditor = ReturnType<typeof useAssetEditor>
