import { shallowReactive } from 'vue'
import { DeviceError } from './errors'
import { onRelaunch } from './pageStack'
import type { PaymentOrder, PaymentOutcome } from './payment'
import type { Place } from './places'

/** A web page to share. Its `picture` shows only in the app's own sheet, and is not sent along. */
export interface Card {
  title: string
  summary: string
  picture: string
  link: string
}

/**
 * Questions that the app asks in a sheet of its own, such as whether to use the album or the camera. `pay` and `labels`
 * stand in for a payment app and a label printer. Each question stays in `questions` until `<device-sheets>` hands back
 * the answer, or it is cancelled.
 */
interface Questions {
  source: { question: { kind: 'image' | 'video' }; answer: 'album' | 'camera' }
  scan: { question: { onlyQr: boolean }; answer: string }
  pay: { question: PaymentOrder; answer: PaymentOutcome }
  share: { question: Card; answer: 'chat' | 'timeline' }
  place: { question: { latitude: number; longitude: number }; answer: Place }
  labels: { question: { roll: readonly string[]; printer: string }; answer: 'taken' }
}
export type QuestionKind = keyof Questions

export interface Asked<Kind extends QuestionKind = QuestionKind> {
  readonly id: number
  readonly kind: Kind
  readonly question: Questions[Kind]['question']
  answer: (answer: Questions[Kind]['answer']) => void
  fail: (error: DeviceError) => void
}

export const questions = shallowReactive<Asked[]>([])
let lastId = 0

/**
 * Asks the user in a sheet. Resolves with the answer. Rejects with a `DeviceError`: "cancelled" if the sheet is closed,
 * "failed" if a picture to scan holds no code.
 */
export function ask<Kind extends QuestionKind>(kind: Kind, question: Questions[Kind]['question']) {
  return new Promise<Questions[Kind]['answer']>((resolve, reject) => {
    const leave = () => {
      const at = questions.indexOf(asked as unknown as Asked)
      if (at >= 0) questions.splice(at, 1)
    }
    const asked: Asked<Kind> = {
      id: ++lastId,
      kind,
      question,
      answer: answer => {
        leave()
        resolve(answer)
      },
      fail: error => {
        leave()
        reject(error)
      },
    }
    questions.push(asked as unknown as Asked)
  })
}

/** Closes the topmost sheet, and rejects its question as cancelled. False if no sheet is open. */
export function cancelQuestion() {
  const asked = questions.at(-1)
  asked?.fail(new DeviceError('cancelled'))
  return asked !== undefined
}

onRelaunch(() => {
  while (cancelQuestion());
})
