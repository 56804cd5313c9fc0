import * as areaServingManage from '@/api/areaServingManage'
import * as invitations from '@/api/smartVisitorInvitation'
import { getTreeNode } from '@/common/menuTree'
import { first, firstPage, visits, type Opener } from '../visit'

const nodeOf = ({ menus }: Opener, name: string) => getTreeNode(menus, `catalogue-${name}`)!

const item = (linkType: number) => async (opener: Opener) => {
  const nodeInfo = nodeOf(opener, 'financing')
  const answer = areaServingManage.page({ ...firstPage, dicId: nodeInfo.serviceCode, current: '', size: '' })
  return { 'channel2_list-menu-detail': { nodeInfo, record: await first(answer, row => row.linkType === linkType) } }
}

const consulting = (form: string, name: string, sees: string) => ({
  send: (opener: Opener) => ({ [`key-2-${form}-service`]: { nodeInfo: nodeOf(opener, name) } }),
  sees,
})

const invitation =
  (isInvalid: number) =>
  async ({ areaId }: Opener) => ({
    'visitor-invitation-detail': await first(
      invitations.findPageList({ ...firstPage, areaId }),
      row => row.isInvalid === isInvalid,
    ),
  })

export default visits({
  '/pages/service/node-menu/submenu': { entry: 'catalogue-settling', sees: '收费标准' },
  '/pages/service/node-menu/submenuList': { entry: 'catalogue-growth', sees: '初创起步' },
  '/pages/service/optional-page/list-menu': { entry: 'catalogue-financing', sees: '科创信用贷' },
  '/pages/service/optional-page/list-menu-button': { entry: 'catalogue-policies', sees: '研发费用补助' },
  '/pages/service/optional-page/list-menu-detail': [{ send: item(0), sees: '办理流程' }, { send: item(1) }],
  '/pages/service/optional-page/html-page': { entry: 'catalogue-fees', sees: '研发办公' },
  '/pages/service/optional-page/html-button': { entry: 'catalogue-incubator', sees: '入孵条件' },
  '/pages/service/optional-form/financing-service': consulting('financing', 'financing', '拟融资金额'),
  '/pages/service/optional-form/policy-service': consulting('policy', 'policies', '知识产权情况'),
  '/pages/service/optional-form/talent-service': consulting('talent', 'talents', '毕业院校'),
  '/pages/service/optional-form/park-service': consulting('park', 'patents', '申请类别'),
  '/pages/service/optional-form/submit-success': { sees: '投融资服务' },
  '/pages/service/parking-pay/index': {},
  '/pages/service/intelligent-restaurant/vardo-restaurant': {},
  '/pages/service/visitor-invitation/index': {},
  '/pages/service/visitor-invitation/records': { sees: '程思远' },
  '/pages/service/visitor-invitation/detail': [
    { send: invitation(0), sees: '程思远' },
    { send: invitation(1), sees: '实际到访时间' },
  ],
  '/pages/zone/special-test/subMenu': { entry: 'handbook', sees: '班车时刻' },
  '/pages/zone/special-test/index': [
    { entry: 'handbook-3', sees: '地铁接驳' },
    { entry: 'handbook-about', sees: '两万人' },
  ],
  '/pages/zone/replace-web-page/index': {
    send: async opener => {
      const { linkUrl, mainTitle } = (await item(1)(opener))['channel2_list-menu-detail'].record
      return { 'channel1_news_replace-web-page': { linkUrl, informationName: mainTitle } }
    },
  },
  '/pages/zone/test/index': {},
  '/pages/zone/test/pull-page': {},
})
