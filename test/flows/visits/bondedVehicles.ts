import { findPageListByKS } from '@/api/bondedParking'
import * as filings from '@/api/bondedParkingRegisteredRecord'
import * as waste from '@/api/bondedWasteRecords'
import { first, firstPage, people, visits } from '../visit'

const order = (status: string) => first(waste.findPageList({ ...firstPage, status }))

export default visits({
  '/pages/home/bonded/registered-record/detail': {
    send: async () => ({
      'channel2_registered-record_detail': {
        data: await first(filings.findPageList(firstPage), ({ status }) => status === 3),
      },
    }),
  },
  '/pages/home/bonded/registered-record/examine': { as: people.zhou },
  '/pages/home/bonded/reservation-car/detail': {
    send: async () => ({
      'channel2_reservation-car_detail': [
        await first(findPageListByKS({ ...firstPage, checkStatus: '1' }), ({ leaveTime }) => leaveTime),
        { applyCarFalg: true },
      ],
    }),
  },
  '/pages/home/bonded/reservation-car/examine': { as: people.zhou, taps: ['已审核'] },
  '/pages/home/bonded/waste/collect': { as: people.jiang },
  '/pages/home/bonded/waste/collect-detail': ['1', '7'].map(status => ({
    as: people.jiang,
    send: async () => ({ 'channel2_waste_collect-detail': await order(status) }),
  })),
  '/pages/home/bonded/waste/manage': { as: people.zhou },
  '/pages/home/bonded/waste/manage-detail': {
    as: people.zhou,
    send: async () => ({ 'channel2_waste_manage-detail': { ...(await order('4')), type: 2 } }),
  },
})
