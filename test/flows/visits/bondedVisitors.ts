import * as employees from '@/api/bondedCompanyEmployee'
import { first, firstPage, visits } from '../visit'

export default visits({
  '/pages/home/bonded/index': { sees: '访客邀约' },
  '/pages/home/bonded/aduit/index': { taps: ['许文博'], sees: '受访园区' },
  '/pages/home/bonded/apply-for/index': [{}, { taps: ['《入园安全指引》'] }],
  '/pages/home/bonded/apply-for/records': { sees: '当天产线检修，参观通道不开放' },
  '/pages/home/bonded/personnel-management/index': [
    {},
    {
      query: { type: 'modify' },
      send: async () => ({
        channel2_personnelManagement_modify: await first(employees.findPageList({ ...firstPage, keyword: '唐雨晴' })),
      }),
    },
  ],
})
