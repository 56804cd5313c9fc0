import { watch } from 'vue'

/**
 * What the fields of a form begin with: the time, the user's own data, an answer that may come late. A field follows
 * its preset until the user has changed it.
 */
export function usePresets<Form extends object>(form: Form, presets: () => Partial<Form> | null | undefined) {
  const given: Partial<Record<keyof Form, string>> = {}
  for (const name of Object.keys(form) as (keyof Form)[]) given[name] = JSON.stringify(form[name])

  function fill(values: Partial<Form> | null | undefined) {
    for (const name of Object.keys(values ?? {}) as (keyof Form)[]) {
      const value = values![name]
      if (value === undefined || JSON.stringify(form[name]) !== given[name]) continue
      form[name] = value
      given[name] = JSON.stringify(value)
    }
  }
  watch(presets, fill, { immediate: true })
}
