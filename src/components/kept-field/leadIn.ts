const deeds = 'button, a, label, input, textarea, [role]'

/** A tap on a field's row leads into its text, unless it hits what does something by itself. */
export function leadIn({ currentTarget, target }: Event) {
  const row = currentTarget as Element
  const hit = (target as Element).closest(deeds)
  if (!hit || !row.contains(hit)) row.querySelector<HTMLElement>('.van-field__control:not([readonly])')?.focus()
}
