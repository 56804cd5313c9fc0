import type { ClockInProject } from '@/api/enterpriseClockInProject'
import { isCode } from '@/common/codeTable'
import { readPosition, sphereDistance } from '@/common/geometry'
import type { Point } from '@/platform'

export const isFenced = (project: ClockInProject) => isCode(project.status, 0)

function isWithin(project: ClockInProject, fix: Point | undefined) {
  const [here, centre] = [readPosition(fix), readPosition(project)]
  return !!here && !!centre && sphereDistance(here, centre) <= Number(project.radius)
}

/**
 * Whether the user may clock in where they are. If the project lets staff clock in anywhere, their position may be
 * unknown.
 */
export const mayClockIn = (project: ClockInProject, fix: Point | undefined) =>
  !isFenced(project) || isWithin(project, fix)

export function clockState(project: ClockInProject, fix: Point | undefined) {
  if (!readPosition(fix)) return 'noFix'
  if (isCode(project.status, 1)) return 'free'
  return isWithin(project, fix) ? 'inRange' : 'outOfRange'
}
