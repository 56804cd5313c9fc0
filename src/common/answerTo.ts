import { doWithout, runStep, stayingHere, toast } from '@/platform'
import { refusalText } from '@/util/request'

/**
 * For a tap that needs the backend's answer before it can do anything: shows a loader until the answer is there.
 * Returns undefined if the user has left the page, or if the request has failed and a toast has said so. The caller
 * then does nothing.
 */
export async function answerTo<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
  const isStillHere = stayingHere()
  try {
    const answer = await runStep(() => request, '加载中')
    return isStillHere() ? answer : undefined
  } catch (error) {
    doWithout(error)
    if (isStillHere()) toast(refusalText(error, '加载失败，请稍后重试'))
    return undefined
  }
}
