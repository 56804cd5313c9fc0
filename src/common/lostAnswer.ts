import { shallowRef } from 'vue'

/**
 * The sequence number of the last lost answer to a save, 0 if there was none. Lists that were loaded before may lack
 * what was saved, and load again.
 */
export const lostAnswer = shallowRef(0)
