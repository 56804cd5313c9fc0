import type { MenuNode } from '@/api/types'
import { $verifyRoute } from '@/common/menuRouter'

const row = <Form extends string>(serviceType: string, form: Form, label: string) =>
  ({
    serviceType,
    channelKey: `key-2-${form}-service`,
    pagePath: `/pages/service/optional-form/${form}-service`,
    label,
  }) as const

const fallback = row('17', 'park', '普通产业服务')

const pageDic = [
  row('10', 'financing', '投融资服务'),
  row('11', 'policy', '政策服务'),
  row('12', 'talent', '高层次人才服务'),
  row('14', 'park', '普通产业服务'),
  row('15', 'park', '普通产业服务'),
  fallback,
]

export const consultFormOf = (serviceType: unknown) => pageDic.find(one => one.serviceType === serviceType) ?? fallback

/**
 * Opens the consultation form for the `serviceType` of this menu node, if an enterprise has certified the user: the form
 * needs the name of an enterprise.
 */
export function OpenConsultForm(nodeInfo: MenuNode, managerPhone?: string) {
  const { pagePath, channelKey } = consultFormOf(nodeInfo.serviceType)
  return $verifyRoute(pagePath, { send: { [channelKey]: { nodeInfo, managerPhone } } })
}
