import { doWithout, hideLoading, showLoading, topPage } from '@/platform'

/** Until then an answer feels prompt, and a notice would only flash. */
const patience = 300

/**
 * The answer that a tap waits for. Nothing comes of it when it fails, which the request client tells, or when the user
 * has left the page meanwhile.
 */
export async function answerTo<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
  const opener = topPage.value
  const timer = setTimeout(showLoading, patience)
  const answer = await request.catch(doWithout)
  clearTimeout(timer)
  hideLoading()
  return topPage.value === opener ? answer : undefined
}
