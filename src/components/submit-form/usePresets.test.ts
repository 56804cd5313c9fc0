/*
 * Checks `usePresets` with a late answer and then a changed one, in an effect scope because there
 * is no component to own the watcher.
 */
import { expect, test } from 'vitest'
import { effectScope, nextTick, reactive, ref } from 'vue'
import { usePresets } from './usePresets'

test('a field takes its preset, even if the preset arrives late or changes, until the user has changed the field', async () => {
  const form = reactive({ company: '', phone: '', photos: [] as string[] })
  const answer = ref<Partial<typeof form>>()
  effectScope().run(() => usePresets(form, () => answer.value))

  form.company = '珠海云谷智能'
  answer.value = { company: '珠海云谷智能科技有限公司', phone: '13800138001', photos: ['a'] }
  await nextTick()
  expect(form).toEqual({ company: '珠海云谷智能', phone: '13800138001', photos: ['a'] })

  // The list is now ["a","b"] but ["a"] was given, so the new preset is ignored. The phone still
  // equals its last preset and follows.
  form.photos.push('b')
  answer.value = { phone: '13800138002', photos: [] }
  await nextTick()
  expect(form).toEqual({ company: '珠海云谷智能', phone: '13800138002', photos: ['a', 'b'] })
})
