const deeds = 'button, a, label, input, textarea, [role]'

/**
 * Lets a tap anywhere on a field's row put the cursor into its text, unless the tap hits a button, a link or the like.
 */
export function leadIn({ currentTarget, target }: Event) {
  const row = currentTarget as Element
  const hit = (target as Element).closest(deeds)
  if (!hit || !row.contains(hit)) row.querySelector<HTMLElement>('.van-field__control:not([readonly])')?.focus()
}
