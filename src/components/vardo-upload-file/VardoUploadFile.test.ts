import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import { chooseFile } from '@/platform'
import { useAppStore } from '@/store'
import VardoUploadFile from './VardoUploadFile.vue'

const opened = vi.hoisted(() => [] as unknown[][])
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  chooseFile: vi.fn(),
  downloadFile: async (address: string) => address,
  toast: (...options: unknown[]) => opened.push(['notice', ...options]),
  openDocument: async (...options: unknown[]) => opened.push(['document', ...options]),
  previewPictures: async (...options: unknown[]) => opened.push(['picture', ...options]),
  openOutside: async (...options: unknown[]) => opened.push(['outside', ...options]),
}))

const park = 'http://files.park.test/stored'

test.each([
  ['2026/a.pdf', '方案.pdf', ['document', `${park}/2026/a.pdf`, '方案.pdf']],
  ['2026/a.docx', '2026/a.docx', ['document', `${park}/2026/a.docx`, 'a.docx']],
  [`${park}/a.pdf?v=2`, '方案', ['document', `${park}/a.pdf?v=2`, '方案.pdf']],
  ['2026/a.pdf', 'tool.apk', ['document', `${park}/2026/a.pdf`, 'tool.pdf']],
  ['2026/a.png', 'tool.apk', ['picture', [`${park}/2026/a.png`]]],
  ['tool.apk', 'plan.pdf', 'tool.apk'],
  ['tool.apk?plan.pdf', 'plan.pdf', 'tool.apk?plan.pdf'],
  ['https://evil.example/plan.pdf', 'plan.pdf', 'https://evil.example/plan.pdf'],
])('the address of the file %s decides whether and how it opens, not its name "%s"', async (url, name, expected) => {
  setActivePinia(createPinia())
  useAppStore().gainBaseUrl = park
  opened.length = 0
  const view = mount(VardoUploadFile, { props: { list: [{ url, name }], disabled: true } })
  await view.find('.open').trigger('click')
  await flushPromises()
  const told = modal.state.isOpen && modal.state.look.content
  modal.answer('cancel')
  expect(told || opened[0]).toEqual(expected)
  expect(opened).toHaveLength(told ? 0 : 1)
})

test('while the address of the file server is unknown, a tap on a stored document only shows a toast that it cannot be opened', async () => {
  setActivePinia(createPinia())
  opened.length = 0
  const view = mount(VardoUploadFile, { props: { list: [{ url: '2026/a.pdf', name: '方案.pdf' }], disabled: true } })
  await view.find('.open').trigger('click')
  expect(opened).toEqual([['notice', '文件预览失败']])
})

test.each([
  [['方案.PDF'], 1],
  [['方案.pdf', 'tool.exe'], 0],
])('an uploader for PDF files takes either all chosen files or none: of %j, %i', async (names, count) => {
  vi.mocked(chooseFile).mockResolvedValue(names.map(name => ({ path: name, name, size: 1, kind: 'file' })))
  const view = mount(VardoUploadFile, { props: { fileFormat: ['pdf'] } })
  await view.find('.add').trigger('click')
  await flushPromises()
  expect(view.findAll('.open')).toHaveLength(count)
})
