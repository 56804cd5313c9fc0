import { pageListAPP } from '@/api/cottagesApply'
import * as decoration from '@/api/decoration'
import * as overtime from '@/api/enterpriseApplyRecord'
import * as fleet from '@/api/officialCar'
import { findApplyPageList } from '@/api/officialCarApply'
import { resourceCertificationPage } from '@/api/resourceCertification'
import { getPassDoors } from '@/api/visitor'
import { first, firstPage, visits, type Opener, type Visit } from '../visit'

const carApplication = ({ areaId, enterpriseId }: Opener, applyStatus: number) =>
  first(findApplyPageList({ ...firstPage, areaId, reqSource: 1, enterpriseIds: enterpriseId, applyStatus }))

const car = ({ areaId }: Opener) => first(fleet.findPageList({ ...firstPage, areaId, reqSource: 1, phone: '' }))

const stay = (pageType: number, verifyStatus: number, isAppraise: number, sees: string): Visit => ({
  sees,
  send: async ({ areaId, enterpriseId }) => {
    const stays = pageListAPP({ ...firstPage, areaId, applyEnterpriseId: enterpriseId })
    const data = await first(stays, row => row.verifyStatus === verifyStatus && row.isAppraise === isAppraise)
    return { 'channel2_apply-apartment_detail': { data, pageType } }
  },
})

export default visits({
  '/pages/enterprise/apply-car/detail': [2, 5].map((status): Visit => ({
    send: async opener => ({
      'channel2_apply-car_detail': [await carApplication(opener, status), { applyCarFalg: true }],
    }),
  })),
  '/pages/enterprise/apply-car/return-car': {
    send: async opener => ({ 'channel2_apply-car_give-back': await carApplication(opener, 2) }),
  },
  '/pages/enterprise/apply-car/verify-submit': {
    send: async opener => ({ 'channel2_apply-car_verify': await carApplication(opener, 1) }),
  },
  '/pages/enterprise/manage-car/detail': {
    send: async opener => ({ 'channel2_official-car_detail': await car(opener) }),
  },
  '/pages/enterprise/manage-car/add-edit': {
    send: async opener => ({ 'channel2_official-car_add-edit': { ...(await car(opener)), opt_type: 'edit' } }),
  },
  '/pages/enterprise/pass-manage/records': {
    send: async ({ me, areaId, enterpriseId }) => ({
      'channel2_pass-manage_records': await first(getPassDoors({ areaId, enterpriseId, telephone: me.phone })),
    }),
  },
  '/pages/enterprise/apply-apartment/records': { query: { pageType: 1 }, sees: '去审核' },
  '/pages/enterprise/apply-apartment/detail': [
    stay(1, 1, 0, '审核信息'),
    stay(0, 2, 0, '满意程度'),
    stay(0, 2, 1, '评价意见'),
  ],
  '/pages/enterprise/apply-air-overtime/records': { query: { pageType: 0 } },
  '/pages/enterprise/apply-air-overtime/detail': {
    sees: '审批意见',
    send: async ({ areaId, enterpriseId }) => ({
      'channel2_apply-apartment_detail': {
        data: await first(overtime.findPageList({ ...firstPage, areaId, enterpriseId, applyStatus: 1 })),
        pageType: 0,
      },
    }),
  },
  '/pages/enterprise/room-certificate/detail': {
    send: async ({ enterpriseId }) => ({
      'key-2-room-certificate-detail': await first(resourceCertificationPage({ ...firstPage, enterpriseId })),
    }),
  },
  '/pages/enterprise/decoration/detail': {
    send: async ({ enterpriseId }) => ({
      'key-2-decoration-detail': await first(decoration.list({ ...firstPage, enterpriseId })),
    }),
  },
})
