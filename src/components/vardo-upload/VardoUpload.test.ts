import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { uploadAction, type UploadResult } from '@/api/uploadAction'
import { modal } from '@/common/modal'
import { chooseMedia } from '@/platform'
import { useAppStore } from '@/store'
import VardoUploadFile from '../vardo-upload-file/VardoUploadFile.vue'
import VardoUploadV2 from '../vardo-upload-v2/VardoUploadV2.vue'
import VardoUpload from './VardoUpload.vue'

vi.mock('@/api/uploadAction', () => ({ uploadAction: vi.fn() }))
vi.mock('@/platform', async original => ({ ...(await original<object>()), chooseMedia: vi.fn() }))

type Settle = (works: boolean) => void
const sent = new Map<string, Settle>()

beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
  sent.clear()
  vi.mocked(uploadAction).mockImplementation(
    path =>
      new Promise((resolve, reject) => {
        const data = { normalUrl: `stored/${path}.png`, suffix: 'png' }
        sent.set(path, works =>
          works ? resolve({ code: 200, msg: '', data } as UploadResult) : reject(new Error('offline')),
        )
      }),
  )
})

function createUploader(props = {}) {
  const view = mount(VardoUpload, { props, global: { stubs: { teleport: true } } })
  const uploader = view.vm as unknown as {
    doImgsUpload: () => Promise<{ dbFileList: { url: string }[] }>
    upload: () => Promise<void>
    deletePic: (tile: { index: number }) => void
    preChoose: (files: { url: string }[]) => void
    chooseFile: () => Promise<void>
  }
  const answer = (results: Record<string, boolean>) => {
    for (const [path, works] of Object.entries(results)) sent.get(path)!(works)
  }
  return { view, uploader, answer, tiles: () => view.findAll('.tile:not(.add)') }
}

test('a file that could not be stored is marked as failed; the next upload sends only that file', async () => {
  const { view, uploader, answer, tiles } = createUploader()
  uploader.preChoose(['a', 'b', 'c'].map(url => ({ url })))
  const first = uploader.doImgsUpload()
  await flushPromises()
  uploader.deletePic({ index: 0 })
  answer({ c: true, b: false, a: true })
  expect((await first).dbFileList.map(({ url }) => url)).toEqual(['stored/a.png', 'stored/c.png'])
  expect(tiles().map(tile => tile.text())).toEqual(['', '上传失败', ''])

  const second = uploader.upload()
  answer({ b: true })
  await second
  expect(uploadAction).toHaveBeenCalledTimes(4)
  const [text] = view.emitted<[string]>('update:modelValue')!.at(-1)!
  expect(JSON.parse(text)).toMatchObject([{ url: 'stored/a.png' }, { url: 'stored/b.png' }, { url: 'stored/c.png' }])
})

test('`upload` rejects if one file was not stored', async () => {
  const { view, uploader, answer } = createUploader()
  uploader.preChoose([{ url: 'a' }, { url: 'b' }])
  const attempt = uploader.upload()
  answer({ a: true, b: false })
  await expect(attempt).rejects.toThrow('图片上传失败，请稍后重试')
  expect(view.emitted('update:modelValue')).toBeUndefined()
})

test('the form gets the reason for which the backend refused a file', async () => {
  const { uploader } = createUploader()
  const refusal = { code: 300, msg: '图片过大', data: null }
  vi.mocked(uploadAction).mockRejectedValueOnce(refusal)
  uploader.preChoose([{ url: 'a' }])
  await expect(uploader.upload()).rejects.toEqual(refusal)
})

test('stored files of a record are not sent again, and an emptied field shows none', async () => {
  const held = JSON.stringify([{ url: 'old.png', note: 'kept' }])
  const { view, uploader, answer, tiles } = createUploader({ modelValue: held })
  uploader.preChoose([{ url: 'new' }])
  const attempt = uploader.upload()
  answer({ new: true })
  await attempt
  expect([...sent.keys()]).toEqual(['new'])
  const [text] = view.emitted<[string]>('update:modelValue')!.at(-1)!
  expect(JSON.parse(text)).toMatchObject([{ url: 'old.png', note: 'kept' }, { url: 'stored/new.png' }])
  await view.setProps({ modelValue: text })
  await view.setProps({ modelValue: '' })
  expect(tiles()).toHaveLength(0)
  expect(view.emitted('lengthChange')!.at(-1)).toEqual([0])
})

test('chosen pictures have tiles while they are still being read, and an upload waits for them', async () => {
  const { uploader, answer, tiles } = createUploader()
  let finish = () => {}
  vi.mocked(chooseMedia).mockImplementation(async ({ chosen } = {}) => {
    chosen!(2)
    await new Promise<void>(resolve => {
      finish = resolve
    })
    return ['a', 'b'].map(path => ({ path, name: path, kind: 'image', size: 1 }))
  })
  void uploader.chooseFile()
  const attempt = uploader.doImgsUpload()
  await flushPromises()
  expect(tiles()).toHaveLength(2)
  finish()
  await flushPromises()
  answer({ a: true, b: true })
  expect((await attempt).dbFileList).toHaveLength(2)
})

test('the user can pick only as many pictures as the form still takes', async () => {
  const { uploader } = createUploader({ maxCount: 3 })
  vi.mocked(chooseMedia).mockResolvedValue([])
  uploader.preChoose([{ url: 'a' }, { url: 'b' }])
  await uploader.chooseFile()
  expect(chooseMedia).toHaveBeenCalledWith(expect.objectContaining({ count: 1 }))
})

test.each([
  [10, 1],
  [10.009, 1],
  [10.01, 0],
])(
  'a video is added only if its size, rounded down to two decimals, is at most 10 MB: one of %d MB adds %d files',
  async (megabytes, count) => {
    const { uploader, tiles, view } = createUploader({ mediaType: 'video' })
    vi.mocked(chooseMedia).mockResolvedValue([
      { path: 'v', name: 'v.mp4', kind: 'video', size: Math.ceil(megabytes * 1024 ** 2) },
    ])
    await uploader.chooseFile()
    expect(tiles()).toHaveLength(count)
    expect(view.find('.add').exists()).toBe(!count)
    expect(modal.state.isOpen).toBe(!count)
    if (!count) expect(modal.state.look.content).toContain('10.01M')
    modal.answer('confirm')
  },
)

test('`VardoUploadV2` sends `lengthChange`, but no `deletePic`, when its form removes a file', async () => {
  const [onLengthChange, onDeletePic] = [vi.fn(), vi.fn()]
  const view = mount(VardoUploadV2, { attrs: { modelValue: 'a.png,b.png', onLengthChange, onDeletePic } })
  view.vm.deletePic({ index: 0 })
  expect(onLengthChange).toHaveBeenLastCalledWith(1)
  expect(onDeletePic).not.toHaveBeenCalled()
})

test('`VardoUploadFile` sends only the new files of `list`, but returns the stored files as well', async () => {
  useAppStore().gainBaseUrl = 'http://files.test'
  const list = [{ url: 'http://files.test/2026/plan.pdf', name: '方案.pdf' }, { url: 'blob:new' }]
  const view = mount(VardoUploadFile, { props: { list } })
  const attempt = view.vm.doImgsUpload()
  sent.get('blob:new')!(true)
  expect((await attempt).dbFileList).toMatchObject([
    { url: '2026/plan.pdf', normalUrl: '2026/plan.pdf', name: '方案.pdf', type: 'office' },
    { normalUrl: 'stored/blob:new.png' },
  ])
  await view.setProps({ list: undefined })
  expect(view.findAll('.open')).toHaveLength(0)
})
