/*
 * Follows `useSubmit` from the tap to the end of the form, in a page on the real stack.
 * `createForm` replaces the form, the uploader, the request and the callbacks by steps that write
 * their names into a list, so that a test can compare the order in which they ran. A step can be
 * held, which lets a test leave the page or open a dialog at that very moment. Toasts are caught
 * by a spy and compared as texts.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { modal, userConfirms } from '@/common/modal'
import { goBack, openPages, registerRoutes, topPage, uncheckedAddress } from '@/platform'
import * as ui from '@/platform/toast'
import { markTold } from '@/util/request/refusal'
import { inPage } from '../../../test/inPage'
import { openPage } from '../../../test/madeUpPages'
import { thenReplace, toastThenBack } from './ends'
import type { SubmitOptions } from './submitOptions'
import { useSubmit } from './useSubmit'

const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
const toasts = () => toast.mock.calls.map(([text]) => text)

enableAutoUnmount(afterEach)
// `mockClear` forgets the calls but keeps the empty implementation. A dialog left open by an
// earlier test has to be answered, since `mayShow` waits as long as one is open and `end` would
// not run.
beforeEach(() => {
  toast.mockClear()
  modal.answer('')
})

/** Opens a page with a form. The step named by `held`, such as `send`, waits until the test calls `goOn`. */
async function createForm({
  valid = true,
  stored = true,
  refusal,
  held,
  ...options
}: {
  valid?: boolean
  stored?: boolean
  refusal?: unknown
  held?: string
} & SubmitOptions<unknown> = {}) {
  const steps: string[] = []
  let goOn = () => {}
  // The fault is wrapped in an object so that a step can also throw `undefined`: `{ thrown:
  // undefined }` is truthy, while a bare `undefined` would mean that there is no fault.
  const step =
    (name: string, fault: { thrown: unknown } | false = false) =>
    async () => {
      steps.push(name)
      // `goOn` gets its effect only when the held step is reached. Called earlier, it does
      // nothing, so tests flush the promises first.
      if (name === held) await new Promise<void>(resolve => (goOn = resolve))
      if (fault) throw fault.thrown
    }
  let submit!: ReturnType<typeof useSubmit<unknown>>
  await inPage(() => {
    const end = options.end ?? step('end')
    submit = useSubmit(step('send', refusal !== undefined && { thrown: refusal }), {
      done: step('done'),
      ...options,
      end,
    })
  })
  submit.uploaders.add({ upload: step('upload', !stored && { thrown: undefined }) })
  // `setForm` also marks the object as having a form, which makes the default notice 提交成功 and not
  // 操作成功. This form has no `$el`, which `isReady` takes for visible.
  submit.setForm({ validate: step('check', !valid && { thrown: undefined }), resetValidation() {} } as never)
  return { submit, steps, goOn: () => (goOn(), flushPromises()) }
}

const told = { code: 50003, msg: '已申请' }
markTold(told)

/**
 * `faults` is called twice. After the fields it finds nothing, then `ask` sets the flag, and the
 * call right before sending returns the message. The files are stored by then, but `send` does not
 * run.
 */
function endsDuringQuestion() {
  let isOver = false
  return { ask: () => (isOver = true), faults: () => [isOver && '所选时间已过'] }
}

// Each row gives the options, the steps expected in their order, and the first toast, with
// `undefined` for none. With `filesFirst` and a wrong field, for example, the upload has already
// run when the check stops the form, hence 'upload check'.
test.each([
  ['a right form', {}, 'check upload send done end', undefined],
  ['a wrong field', { valid: false, invalidText: '校验失败' }, 'check', '校验失败'],
  ['a fault without a field of its own', { faults: () => ['', '手机号有误', '验证码有误'] }, 'check', '手机号有误'],
  ['files before fields', { order: 'filesFirst' as const, valid: false }, 'upload check', undefined],
  ['a file that was not stored', { stored: false }, 'check upload', '图片上传失败，请稍后重试'],
  ['a question answered with no', { ask: (): boolean => false }, 'check', undefined],
  ['a time that ends during the question', endsDuringQuestion(), 'check upload', '所选时间已过'],
  ['a question before the fields', { order: 'questionFirst' as const, ask: (): boolean => false }, '', undefined],
  ['fields that do not count', { valid: false, skipsFields: (): boolean => true }, 'upload send done end', undefined],
  ['a refusal', { refusal: { code: 300, msg: '已申请' } }, 'check upload send', '已申请'],
  ['a refusal that the client has shown', { refusal: told }, 'check upload send', ''],
  ['a refusal without a word', { refusal: { code: 300, msg: '' } }, 'check upload send', '提交失败，请稍后重试'],
  ['no envelope', { refusal: { status: 200, body: '<html>' } }, 'check upload send', '提交失败，请稍后重试'],
])('%s', async (_, options, expected, notice) => {
  const { submit, steps } = await createForm(options)
  await submit.run()
  expect(steps.join(' ')).toBe(expected)
  expect(toasts()[0]).toBe(notice)
  expect(submit.state.isBusy).toBe(false)
})

// A refusal is any failure with a code other than 401, so 500 counts as well.
test.each([
  ['a refusal, even with code 500', { code: 500, msg: '已处理' }, 1],
  ['an expired login', { code: 401 }, 0],
])('after %s (%o), `overtaken` is called this many times: %i', async (_, refusal, times) => {
  const overtaken = vi.fn()
  const { submit } = await createForm({ refusal, overtaken })
  await submit.run()
  expect(overtaken).toHaveBeenCalledTimes(times)
})

test('after an expired login, the form shows no refusal: the user has already read a notice about the login', async () => {
  const expired = { code: 401, msg: '登录已过期' }
  // Without this mark `tellRefusal` would go on and call `refused`: it stays silent on a 401 only
  // if the user was told.
  markTold(expired)
  const refused = vi.fn()
  const { submit } = await createForm({ refusal: expired, refused })
  await submit.run()
  expect([refused.mock.calls, toasts()]).toEqual([[], []])
})

test('a programming error in `send` is logged in the console, and the user reads that sending has failed', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { submit } = await createForm({ refusal: new TypeError('x is undefined') })
  await submit.run()
  expect([toasts(), log.mock.calls.length]).toEqual([['提交失败，请稍后重试'], 1])
  log.mockRestore()
})

test('a second tap during a request sends nothing, but a tap after a failed request sends the form again', async () => {
  const { submit, steps } = await createForm({ refusal: { code: 300, msg: '' } })
  // The first call sets `isBusy` before it waits for anything, so the second returns false at
  // once. The failure has a code and is thus no lost answer, so the later tap sends without a
  // question.
  await Promise.all([submit.run(), submit.run()])
  expect(steps.filter(step => step === 'send')).toHaveLength(1)
  await submit.run()
  expect(steps.filter(step => step === 'send')).toHaveLength(2)
})

test('`faults` and `send` get the choice of the tapped button, and a tap on another button during the request is ignored', async () => {
  const sent: number[] = []
  let submit!: ReturnType<typeof useSubmit<void, number>>
  await inPage(() => {
    submit = useSubmit(
      async (choice: number) => {
        sent.push(choice)
      },
      { faults: choice => [choice === 2 && '请输入审批意见'] },
    )
  })
  // While the first choice is under way, `choose(3)` leaves `state.choice` alone, so `send` gets
  // 1. Afterwards 2 is stopped by `faults` and never reaches `sent`.
  await Promise.all([submit.choose(1), submit.choose(3)])
  await submit.choose(2)
  expect(sent).toEqual([1])
  expect(toast).toHaveBeenLastCalledWith('请输入审批意见')
})

test('a form is locked from the tap to the end, and shows its loader only while it sends', async () => {
  const { submit, goOn } = await createForm({
    held: 'send',
    confirm: { title: '确定吗' },
    loader: '提交中...',
    end: () => {},
  })
  // Takes a step without awaiting it, as `run` stays open until the dialog and the request are
  // over, and returns `isBusy`, `isSending` and the loader's text.
  const after = async (step: () => unknown) => {
    void step()
    await flushPromises()
    return [submit.state.isBusy, submit.state.isSending, topPage.value!.state.steps.join()]
  }
  expect(await after(submit.run)).toEqual([true, false, ''])
  // Answering with no unlocks the form, so the next `run` starts anew and asks again.
  expect(await after(() => modal.answer('cancel'))).toEqual([false, false, ''])
  expect(await after(submit.run)).toEqual([true, false, ''])
  expect(await after(() => modal.answer('confirm'))).toEqual([true, true, '提交中...'])
  expect(await after(goOn)).toEqual([false, false, ''])
})

const leave = () => goBack()

// Each row names the step during which the user leaves. Before the request, the sequence stops
// after the held step: with `filesFirst` the wrong field is not even checked, and with
// `questionLast` the dialog does not open. Once `send` has begun, `done` still runs after a
// success, but `end` does not.
test.each([
  ['while it uploads', 'upload', {}, 'check upload', '已离开页面，未提交'],
  ['while it uploads first', 'upload', { order: 'filesFirst' as const, valid: false }, 'upload', '已离开页面，未提交'],
  [
    'before the question',
    'upload',
    { order: 'questionLast' as const, confirm: {} },
    'check upload',
    '已离开页面，未提交',
  ],
  ['during the request', 'send', {}, 'check upload send done', '提交成功'],
  [
    'during a request with a success notice of its own',
    'send',
    { success: '已取消' },
    'check upload send done',
    '已取消',
  ],
  [
    'during a request that is refused',
    'send',
    { refusal: { code: 300, msg: '已约满' } },
    'check upload send',
    '已约满',
  ],
  ['while `done` runs', 'done', {}, 'check upload send done', '提交成功'],
])('a user who leaves a form %s gets only a notice of the result', async (_, held, options, expected, notice) => {
  const refused = vi.fn()
  const { submit, steps, goOn } = await createForm({ held, refused, ...options })
  void submit.run()
  await flushPromises()
  await leave()
  await goOn()
  // Comparing the whole list of toasts proves that there is just one notice, although `finish`
  // calls `tellElsewhere` more than once.
  expect([steps.join(' '), toasts()]).toEqual([expected, [notice]])
  expect([modal.state.isOpen, refused.mock.calls.length, topPage.value?.route.path]).toEqual([false, 0, '/home'])
})

test.each([
  ['then shows', async () => modal.answer('cancel'), 'send done end', []],
  ['is a notice if the user leaves', async () => (await leave(), modal.answer('confirm')), 'send done', ['提交成功']],
])('the result of a save waits until another dialog is answered, and %s', async (_, answer, expected, notices) => {
  const { submit, steps, goOn } = await createForm({ held: 'send' })
  const running = submit.run()
  await flushPromises()
  // This dialog has nothing to do with the form. `done` does not wait for it, but `mayShow` holds
  // back `end` until it is answered.
  void userConfirms({ title: '确定要取消吗？' })
  await goOn()
  expect(steps.join(' ')).toBe('check upload send done')
  await answer()
  await running
  expect([steps.join(' '), toasts()]).toEqual([`check upload ${expected}`, notices])
})

// Each row gives what happens while the code loads, whether it loads, the pages left open and the
// notices. In the last row `giveWay` closes the form and returns false, so the notice of the
// success follows that of the failed loading. It reads 操作成功 because no form was set.
test.each([
  ['the user leaves', () => leave(), true, '/home', ['操作成功']],
  ['the user opens another', () => openPage('/other', { animation: 'none' }), true, '/home /next', []],
  ['its code does not load', () => {}, false, '/home', ['页面加载失败，请检查网络后重试', '操作成功']],
])(
  'while the next page loads after a save, %s: the form still closes, and the user learns of the save',
  async (...steps) => {
    const [, act, loads, expected, notices] = steps
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    // Keeps the code of the next page pending until the test has acted, then lets it arrive or
    // fail.
    let settle!: () => void
    const code = new Promise<{ default: object }>((resolve, reject) => {
      settle = () => (loads ? resolve({ default: { render: () => null } }) : reject(new Error('offline')))
    })
    let submit!: ReturnType<typeof useSubmit<void>>
    await inPage(() => {
      registerRoutes([{ path: '/next', load: () => code }])
      submit = useSubmit(async () => {}, { end: thenReplace(uncheckedAddress('/next')) })
    })
    void submit.run()
    await flushPromises()
    await act()
    settle()
    await flushPromises()
    // In the second row the page that the user opened still covers the result and has to be closed
    // before the stack is compared.
    if (topPage.value?.route.path === '/other') await leave()
    await flushPromises()
    expect(openPages.value.map(page => page.route.path).join(' ')).toBe(expected)
    expect(toasts()).toEqual(notices)
  },
)

test('under another page a saved form stays locked, and closes when the user comes back to it', async () => {
  const back = { end: undefined as SubmitOptions<unknown>['end'] }
  let submit!: ReturnType<typeof useSubmit<void>>
  let goOn!: () => void
  await inPage(() => {
    back.end = toastThenBack('评价成功', 0)
    submit = useSubmit(() => new Promise<void>(resolve => (goOn = resolve)), back)
  })
  void submit.run()
  await flushPromises()
  // While the form is being sent, no other page can be opened from it. Empty `steps` for a moment to lift this lock, so
  // that a page comes to lie above the form, as the sign-in page may.
  expect(await openPage('/other')).toBe(false)
  const { steps } = topPage.value!.state
  const held = steps.splice(0)
  await openPage('/other', { animation: 'none' })
  steps.push(...held)
  goOn()
  await flushPromises()
  // The toast comes from `end.elsewhere`, because the form is covered when the answer arrives.
  // `end` itself still waits in `mayShow`, which keeps `isBusy` true until the user comes back.
  expect([toasts(), submit.state.isBusy]).toEqual([['评价成功'], true])
  await leave()
  await flushPromises()
  expect(openPages.value.map(page => page.route.path)).toEqual(['/home'])
})
