const units = ['B', 'KB', 'MB', 'GB']

/** A number of bytes as text: 1536 becomes "1.50KB". */
export function sizeText(bytes: number): string {
  const whole = Math.trunc(bytes)
  const unit = whole ? Math.min(Math.floor(Math.log2(whole) / 10), units.length - 1) : 0
  return (unit ? (whole / 1024 ** unit).toFixed(2) : whole) + units[unit]
}
