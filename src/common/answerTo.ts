import { doWithout, runStep, topPage } from '@/platform'

/**
 * The answer that a tap waits for. Nothing comes of it when it fails, which the request client tells, or when the user
 * has left the page meanwhile.
 */
export async function answerTo<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
  const opener = topPage.value
  const answer = await runStep(() => request.catch(doWithout), '加载中')
  return topPage.value === opener ? answer : undefined
}
