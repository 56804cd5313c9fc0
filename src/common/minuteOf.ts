/** The minutes from midnight to a time "HH:mm". */
export function minuteOf(time: string) {
  const [hours, minutes] = time.split(':').map(Number)
  return hours * 60 + minutes
}
