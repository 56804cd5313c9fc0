import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import * as ui from '@/platform/toast'
import { useSubmit, type SubmitOptions } from './useSubmit'

const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})

function createForm({
  valid = true,
  stored = true,
  refusal,
  ...options
}: {
  valid?: boolean
  stored?: boolean
  refusal?: object
} & SubmitOptions<unknown> = {}) {
  const steps: string[] = []
  const step =
    (name: string, works = true) =>
    async () => {
      steps.push(name)
      if (!works) throw undefined
    }
  const send = async () => {
    steps.push('send')
    if (refusal) throw refusal
  }
  const submit = useSubmit(send, { ...options, done: step('done') })
  submit.uploaders.add({ upload: step('upload', stored) })
  submit.setForm({ validate: step('check', valid), resetValidation() {} } as never)
  toast.mockClear()
  return { submit, steps }
}

test.each([
  ['a right form', {}, 'check upload send done', undefined],
  ['a wrong field', { valid: false, invalidText: '校验失败' }, 'check', '校验失败'],
  ['a fault without a field of its own', { faults: () => ['', '手机号有误', '验证码有误'] }, 'check', '手机号有误'],
  ['files before fields', { uploadsFirst: true, valid: false }, 'upload check', undefined],
  ['a file that was not stored', { stored: false }, 'check upload', '图片上传失败，请稍后重试'],
  ['a question answered with no', { ask: (): boolean => false }, 'check', undefined],
  ['a question before the fields', { asksFirst: true, ask: (): boolean => false }, '', undefined],
  ['fields that do not count', { valid: false, skipsFields: (): boolean => true }, 'upload send done', undefined],
  ['a refusal', { refusal: { code: 300, msg: '已申请' } }, 'check upload send', '已申请'],
  ['a refusal that the client has shown', { refusal: { code: 50003, msg: '已申请' } }, 'check upload send', ''],
])('%s', async (_, options, expected, notice) => {
  const { submit, steps } = createForm(options)
  await submit.run()
  expect(steps.join(' ')).toBe(expected)
  expect(toast.mock.calls[0]?.[0]).toBe(notice)
  expect(submit.state.isBusy).toBe(false)
})

test('a second tap sends nothing; after a failure the next one does', async () => {
  const { submit, steps } = createForm({ refusal: { code: 300, msg: '' } })
  await Promise.all([submit.run(), submit.run()])
  expect(steps.filter(step => step === 'send')).toHaveLength(1)
  await submit.run()
  expect(steps.filter(step => step === 'send')).toHaveLength(2)
})

test('of several buttons the tapped one decides, and the enter key none', async () => {
  const sent: number[] = []
  const submit = useSubmit(
    async (choice: number) => {
      sent.push(choice)
    },
    { faults: choice => [choice === 2 && '请输入审批意见'] },
  )
  submit.needChoice()
  await Promise.all([submit.choose(1), submit.choose(3)])
  await submit.choose(2)
  await submit.run()
  expect(sent).toEqual([1])
  expect(toast).toHaveBeenLastCalledWith('请输入审批意见')
})

test('it is locked behind question and closing notice, and sending only in between, under its loader', async () => {
  const [show, hide] = [vi.spyOn(ui, 'showLoading').mockImplementation(() => {}), vi.spyOn(ui, 'hideLoading')]
  let goOn!: () => void
  const held = () => new Promise<void>(resolve => (goOn = resolve))
  const submit = useSubmit(held, { confirm: { title: '确定吗' }, loader: '提交中...', end: held })
  const after = async (step: () => unknown) => {
    step()
    await flushPromises()
    return [submit.state.isBusy, submit.state.isSending, show.mock.calls.length > hide.mock.calls.length]
  }

  await after(submit.run)
  expect(await after(() => modal.answer('cancel'))).toEqual([false, false, false])
  expect(await after(submit.run)).toEqual([true, false, false])
  expect(await after(() => modal.answer('confirm'))).toEqual([true, true, true])
  expect(await after(goOn)).toEqual([true, false, false])
  expect(await after(goOn)).toEqual([false, false, false])
})
