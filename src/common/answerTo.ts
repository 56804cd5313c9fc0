import { doWithout, runStep, stayingHere, toast } from '@/platform'
import { refusalText } from '@/util/request'

/**
 * The answer that a tap waits for. Nothing comes of it when it fails, which the user is told, or when they have left the
 * page meanwhile.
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
