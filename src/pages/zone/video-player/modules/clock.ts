/**
 * Floors and zero-pads each part, so 75 seconds become 01:15.
 */
const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0')

/** Seconds as MM:SS. */
export const clock = (seconds: number) => `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`
