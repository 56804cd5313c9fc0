import { shallowRef } from 'vue'

/**
 * Gets a new sequence number whenever the answer to a step, such as a save or a deletion, is lost. Lists that were
 * requested earlier then load again, since the backend may have changed their rows.
 */
export const lostAnswer = shallowRef(0)
