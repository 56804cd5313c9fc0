import { shallowRef } from 'vue'
import { nextSequence } from './sequence'

/**
 * The sequence number of the user's last step, such as a save, a deletion or a payment. Every list that was requested
 * earlier loads again, since the step may have changed its rows.
 */
export const lastStep = shallowRef(0)

/** The same for the last step whose answer was lost. */
export const lastLostAnswer = shallowRef(0)

/**
 * Call it when the backend has answered a step of the user, even by a refusal, or when the answer was lost. `useSubmit`
 * and `usePayment` do so themselves.
 */
export function noteStep({ isLost = false } = {}) {
  lastStep.value = nextSequence()
  if (isLost) lastLostAnswer.value = lastStep.value
}
