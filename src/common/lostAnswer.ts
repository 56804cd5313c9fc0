import { shallowRef } from 'vue'

/**
 * The sequence number of the last lost answer to a save, 0 if there was none. Lists that were loaded earlier load
 * again, since they may lack what was saved.
 */
export const lostAnswer = shallowRef(0)
