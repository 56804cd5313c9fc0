import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import * as buildingApi from '@/api/buildingApi'
import * as floorApi from '@/api/floorApi'
import * as rooms from '@/api/rooms'
import VardoSpacePicker from './VardoSpacePicker.vue'

vi.mock('@/api/buildingApi', () => ({ optionList: vi.fn() }))
vi.mock('@/api/floorApi', () => ({ optionList: vi.fn() }))
vi.mock('@/api/rooms', () => ({ optionList: vi.fn() }))
vi.spyOn(console, 'warn').mockImplementation(() => {})

const answer = <Row>(data: Row[]) => ({ code: 200, msg: '', data })

test('a building without floors can be chosen itself, but a floor whose rooms did not load cannot: the user has to try again', async () => {
  setActivePinia(createPinia())
  vi.mocked(buildingApi.optionList).mockResolvedValue(
    answer([
      { id: '1', buildingName: '3 号楼' },
      { id: '2', buildingName: '岗亭' },
    ]),
  )
  vi.mocked(floorApi.optionList).mockImplementation(async ({ buildingId }) =>
    answer(buildingId === '1' ? [{ id: '11', floorName: '12 层' }] : []),
  )
  vi.mocked(rooms.optionList)
    .mockRejectedValueOnce(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(answer([{ id: '111', roomName: '1206' }]))
  const view = mount(VardoSpacePicker, { global: { stubs: { teleport: true } } })
  const tap = async (text: string) => {
    await view
      .findAll('li, button, .van-field')
      .find(part => part.text().includes(text))!
      .trigger('click')
    await flushPromises()
  }
  const chosen = () =>
    view.emitted<[{ text: string }[]]>('pickSpaceFinsh')?.map(([path]) => path.map(({ text }) => text).join('/'))

  await flushPromises()
  expect(rooms.optionList, 'the first floor is loaded ahead').toHaveBeenCalledWith({ floorId: '11' })
  await tap('请选择')
  await tap('3 号楼')
  await tap('12 层')
  expect(chosen()).toBeUndefined()
  await tap('重试')
  await tap('1206')
  expect(chosen()).toEqual(['3 号楼/12 层/1206'])

  await tap('3 号楼 / 12 层 / 1206')
  await tap('岗亭')
  expect(chosen()?.at(-1)).toBe('岗亭')
})
