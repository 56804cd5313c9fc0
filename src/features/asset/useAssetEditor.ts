import { reactive } from 'vue'
import type { AssetDraft } from '@/api/fixedAsset'
import { useRecord, type LoadedRecord } from '@/components/loaded-view/useRecord'
import { toastThenBack } from '@/components/submit-form/ends'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { doWithout, emitAppEvent, usePage } from '@/platform'
import { useUserStore } from '@/store'
import { inBackground, isInBackground } from '@/util/request'
import { isInUse, statusOf } from './asset'
import { blankAsset, type FieldName } from './fields'
import { currentOwner, type AssetRegister } from './register'

const nameSources = {
  type: 'findTypeList',
  fromDepartmentName: 'findDepartmentList',
  useDepartmentName: 'findUseDepartmentList',
  dutyName: 'findDutyList',
} as const
type NamedField = keyof typeof nameSources

/**
 * What the forms for adding, editing and transferring an asset share: the fields, the names to pick from, the saving.
 */
export function useAssetEditor(
  { api, statuses, isScoped }: AssetRegister,
  namedFields: NamedField[],
  send: (asset: AssetDraft) => Promise<unknown>,
) {
  const page = usePage()
  const session = useUserStore()
  const form = reactive(blankAsset())

  let last: Promise<unknown> = Promise.resolve()
  /**
   * Calls `ask` only when the request before it has ended. The asset to edit or transfer is requested last, so the lists
   * of names are there when its form appears. They load again if the asset belongs to another enterprise.
   */
  function inTurn<Answer>(ask: () => Answer | Promise<Answer>): Promise<Answer> {
    const isQuiet = isInBackground()
    const answer = last.then(() => inBackground(ask, isQuiet))
    last = answer.catch(doWithout)
    return answer
  }
  /**
   * The enterprise whose types, departments and administrators the form offers: the current one, unless a scanned asset
   * belongs to another.
   */
  const owner = reactive(currentOwner())
  const names: Partial<Record<FieldName, LoadedRecord<string[] | null>>> = {}
  for (const field of namedFields) {
    names[field] = useRecord(() => inTurn(() => api[nameSources[field]]({ ...owner })), {
      empties: 'filter',
      reloadsOn: () => owner.enterpriseId,
    })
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
      const { areaId, enterpriseId } = reply.data
      if (isScoped && enterpriseId) Object.assign(owner, { areaId: areaId || owner.areaId, enterpriseId })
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
        emitAppEvent('reloadAssetManageRecord', { isNew: !form.id })
        page.answer('refreshData')
      },
      end: toastThenBack('提交成功'),
    },
  )

  return {
    form,
    names,
    statusLabels: statuses.map(({ label }) => label),
    inTurn,
    loadAsset,
    set,
    submit,
    pickStatus: (picked: string) => setStatus(statuses.find(({ label }) => label === picked)?.key ?? ''),
  }
}

export type AssetEditor = ReturnType<typeof useAssetEditor>
