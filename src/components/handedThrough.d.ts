import type { FieldRule } from 'vant'

declare module 'vue' {
  interface HTMLAttributes {
    [name: `data-${string}`]: unknown
  }

  /**
   * Properties that components accept without declaring them, and hand on to what they render, such as a field of Vant.
   * If the type check refuses such a property, add it here.
   */
  interface ComponentCustomProps {
    arrowDirection?: unknown
    autocomplete?: unknown
    border?: unknown
    clearable?: unknown
    disabled?: unknown
    errorMessage?: unknown
    id?: unknown
    inputAlign?: unknown
    label?: unknown
    labelAlign?: unknown
    labelWidth?: unknown
    loading?: unknown
    maxlength?: unknown
    modelModifiers?: unknown
    name?: unknown
    placeholder?: unknown
    plain?: unknown
    preset?: unknown
    readonly?: unknown
    required?: unknown
    role?: unknown
    rules?: FieldRule[]
  }
}
