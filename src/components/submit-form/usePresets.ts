import { watch } from 'vue'

/**
 * Fills the fields of a form with their first values, such as the user's name. `presets` may change, or return a value
 * only later: each field follows it until the user has changed that field.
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
