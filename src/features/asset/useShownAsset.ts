import type { FixedAsset } from '@/api/fixedAsset'
import { tellAndLeave } from '@/common/tellAndLeave'
import { useRecord } from '@/components/loaded-view/useRecord'
import { usePage } from '@/platform'
import { useUserStore } from '@/store'
import { inBackground, isInBackground } from '@/util/request'
import { managesAsset } from './asset'
import { isGranted, type AssetRegister } from './register'

/**
 * The values of `pageType` in the page's query which mean that the user has tapped the asset in a list. The user's
 * right to see the asset is then not checked.
 */
const trustedOpeners = ['records', 'inventory']

/**
 * Loads the asset with the id in the page's query. If the user may not see it, a dialog says so and the page closes.
 */
export function useShownAsset(
  register: AssetRegister,
  find = (query: { modelId: string }) => register.api.findById(query),
) {
  const page = usePage()
  const session = useUserStore()
  const { pageType = '', modelId = '' } = page.query
  let shown: FixedAsset | null = null

  const maySee = async (asset: FixedAsset) =>
    trustedOpeners.includes(pageType) || (managesAsset(session.enterpriseInfo, asset) && isGranted(register, 'records'))

  return useRecord(async () => {
    const isQuiet = isInBackground()
    const reply = await find({ modelId })
    if (!reply.data || (await inBackground(() => maySee(reply.data!), isQuiet))) shown = reply.data
    else void tellAndLeave(page)
    return { ...reply, data: shown }
  })
}
