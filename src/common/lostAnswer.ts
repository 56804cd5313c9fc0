import { shallowRef } from 'vue'

/**
 * The last time that a user was told "result unknown" after a lost answer, as a sequence number. Lists that were
 * loaded before may lack what was saved, and reload.
 */
export const lostAnswer = shallowRef(0)
