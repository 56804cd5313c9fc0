export { article } from './article'
export { sampleCode } from './codes'
export { listPage, mentions, ok, orNull, page, refuse } from './answers'
export { idOf, newId, numberOf, serialNumber } from './ids'
export { mark } from './marks'
export { attached, mediaList, uploadedMedia } from './media'
export { menuEntry, recordsEntry } from './menu'
export { plainOperation, resource, type Call, type CallOf } from './operations'
export { openPayOrder, payable } from './payments'
export { picture, picturePath, poster, screens, video, videoPath } from './pictures'
export { hasRole, requireOwn, requireRole } from './roles'
export { priceStep, statusStep, steps } from './steps'
export { collection, type Row } from './store'
export { choice } from './switches'
export { at, day, filedFor, lastDayAt, lately, minutesAgo, nextDays, now } from './time'
export { articlePage, webPage } from './webPage'
export {
  areaIds,
  departmentIdOf,
  enterprises,
  idCards,
  mainAreas,
  people,
  phonesOf,
  staff,
  type SamplePerson,
  type StaffName,
} from '../people'
