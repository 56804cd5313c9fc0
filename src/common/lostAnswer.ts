import { shallowRef } from 'vue'

/**
 * Gets a new sequence number whenever a save got no answer, and may have worked nevertheless. Lists that were requested
 * before that moment load again, since they may lack what was saved.
 */
export const lostAnswer = shallowRef(0)
