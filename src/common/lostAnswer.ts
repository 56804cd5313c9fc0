import { shallowRef } from 'vue'

/**
 * The last time that a user was told "result unknown" after a lost answer, and on which page. Lists of other pages that
 * were loaded before may lack what was saved, and reload.
 */
export const lostAnswer = shallowRef<{ moment: number; page?: number }>({ moment: 0 })
