/**
 * Returns a booking's note after the user has ticked or unticked needs, such as a projector: adds or removes their
 * names, and keeps all other text. `former` holds the needs that were ticked before.
 */
export function noteWith(ticked: string[], former: string[], note: string) {
  const parts = note ? note.split('，') : []
  /**
   * Returns the index in `parts` of the part that names the need, or -1. More words of the user may follow the name, as
   * in "投影要高清".
   */
  function placeOf(need: string) {
    const own = parts.indexOf(need)
    return own < 0 ? parts.findIndex(part => part.startsWith(need)) : own
  }

  for (const need of former.filter(one => !ticked.includes(one))) {
    const place = placeOf(need)
    if (place < 0) continue
    const behind = parts[place].slice(need.length).replace(/^[\s,、]+/, '')
    parts.splice(place, 1, ...(behind ? [behind] : []))
  }
  for (const [index, need] of ticked.entries()) {
    if (former.includes(need)) continue
    const before = Math.max(-1, ...ticked.slice(0, index).map(placeOf))
    parts.splice(before + 1, 0, need)
  }
  return parts.join('，')
}
