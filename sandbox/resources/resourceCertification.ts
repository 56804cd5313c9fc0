/*
 * Keeps the requests for proof of premises and lets an enterprise file and list its own. A new
 * request is stored as waiting, and the sandbox step at the end is set up with the two statuses to
 * review it. The enterprise comes from the caller's membership both when storing and when listing.
 */
import * as api from '@/api/resourceCertification'
import { storedFiles } from '@/common/files'
import {
  areaIds,
  at,
  collection,
  now,
  page,
  picture,
  refuse,
  resource,
  staff,
  statusStep,
  steps,
  type StaffName,
} from '../kit'

const [reviewed, waiting] = [1, 2]

const samples: [StaffName, days: number, note: string, auditStatus: number, pictures: string[]][] = [
  ['lin', -1, '办理营业执照地址变更，需要场地使用证明一式两份。', waiting, ['page-facing-up', 'office-building']],
  ['jiang', -5, '申请银行开户，需要经营场所证明。', waiting, ['page-with-curl']],
  ['chen', -18, '申报高新技术企业，需要研发场地面积证明。', reviewed, ['page-with-curl']],
  ['lin', -64, '分公司注册使用。', reviewed, []],
]

/**
 * The url and fileLength go together: a sample without pictures has a null url and a length of 0.
 */
const requests = collection<api.ResourceCertification>('room-certificate', () =>
  samples.map(([who, days, note, auditStatus, pictures]) => ({
    enterpriseId: staff[who].enterprise.id,
    enterpriseName: staff[who].enterprise.name,
    auditName: staff[who].name,
    phone: staff[who].phone,
    note,
    url: pictures.length ? picture(pictures) : null,
    fileLength: pictures.length,
    tenantId: null,
    tenantName: null,
    areaId: areaIds.yungu,
    areaName: '云谷园区',
    auditStatus,
    createTime: at(days, '11:16'),
  })),
)

resource(api, {
  addEditResourceCertification: ({ member, input }) => {
    const { enterpriseId, enterpriseName, realName: auditName } = member()
    if (!storedFiles(input.url).length) refuse('请选择附件')
    // The input is spread first, so that a caller cannot set the enterprise, the applicant's name
    // or the status through fields of the same name.
    requests.add({ ...input, enterpriseId, enterpriseName, auditName, auditStatus: waiting, createTime: now() })
  },
  resourceCertificationPage: ({ member, input }) =>
    page(requests.where({ enterpriseId: member().enterpriseId }), input),
})

steps('场地证明', requests, row => `${row.enterpriseName}：${row.note}`, {
  审核: statusStep('auditStatus', waiting, reviewed),
})
