/** The id of a category is its index in this list. */
const personOptions = ['未认定', '战略科学家', '科技领军人才', '青年科技人才', '卓越工程师', '港澳青年人才', '海外人才']
const perLine = 3

/**
 * The names of the categories in `personnelType` (ids joined by ","), at most three to a line. Each name except the
 * very last ends with "/".
 */
export function showPersonnelTypeName(personnelType?: string | null): string[][] {
  const ids = personnelType?.split(',') ?? []
  const names = personOptions
    .filter((_, id) => ids.includes(String(id)))
    .map((name, index, all) => (index < all.length - 1 ? `${name}/` : name))
  return Array.from({ length: Math.ceil(names.length / perLine) }, (_, line) =>
    names.slice(line * perLine, (line + 1) * perLine),
  )
}
