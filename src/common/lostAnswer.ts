import { shallowRef } from 'vue'

/** When it was last told that an answer was lost, and on which page: what was loaded before may lack what was taken. */
export const lostAnswer = shallowRef<{ moment: number; page?: number }>({ moment: 0 })
