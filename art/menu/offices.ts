/*
 * Holds drawings for management tasks and service entries by name, many of them put together from
 * parts of other icons. The body is the area to be filled, and the line lies over it as strokes;
 * several approvals keep the body of the thing approved and add a tick. Bodies borrowed from park
 * are read while this module loads, so park must not import it in turn. The closing satisfies
 * checks the shape of the entries and still keeps their names as exact keys.
 */
import { icons } from '../../src/components/app-icon/icons'
import { box, circle, type Drawing } from '../../src/components/app-icon/shapes'
import park from './park'

/**
 * This is the body without the file icon's own line, so drawings that use it add the fold
 * themselves.
 */
const sheet = icons.file.body
/**
 * Stands first in a line and is followed directly by an absolute M, which needs no separator. A
 * lower-case m would count from the end of the fold at 18.5, 8.
 */
const fold = 'M14 3.5V8h4.5'
/**
 * The outline of the talent room without its star. A change to that outline in park also changes
 * both house drawings here.
 */
const house = park['talent-room'].body

/** What managers do, and the further ways into a service. */
export default {
  'approval': {
    body: 'M9.8 13.5c.4-1.8.2-2.7-.5-3.9a3.4 3.4 0 1 1 5.4 0c-.7 1.2-.9 2.1-.5 3.9h3.3a2 2 0 0 1 2 2V17h-15v-1.5a2 2 0 0 1 2-2z',
    line: 'M6 20.3h12',
  },
  'meeting-approval': { body: park['meeting-room'].body, line: 'M8 20l1.6-4.5M16 20l-1.6-4.5M9 10.2l2.1 2.1 3.9-4' },
  'car-approval': { body: icons.car.body, line: 'M6 17.5V19M18 17.5V19M9 11.8l2.1 2.1 3.9-4' },
  'pass-approval': { body: icons.truck.body, line: `${icons.truck.line}M6 10.8l1.8 1.8 3.2-3.4` },
  'paper-approval': { body: sheet, line: `${fold}M9.3 13.8l2.1 2.1 3.9-4` },
  'form': { body: sheet, line: `${fold}M12.2 11.3v5.4M9.5 14h5.4` },
  'contract-end': { body: sheet, line: `${fold}M10.2 12l4 4M14.2 12l-4 4` },
  'goods-issue': { body: box(4, 11, 16, 9, 1.6), line: 'M12 14.5V4M8.8 7L12 3.8 15.2 7' },
  'fleet': icons.key,
  'staff': icons['id-card'],
  'notice': icons.megaphone,
  'printer': icons.printer,
  'calendar': icons.calendar,
  'enterprise': icons.building,
  'top-up': icons.coin,
  'door': { body: box(5, 10.5, 14, 9.5, 1.8), line: 'M8.3 10.5V7.6a3.7 3.7 0 0 1 7.2-1.2M12 14.2v2.2' },
  'invitation': { body: box(3.5, 5.5, 17, 13, 1.8), line: `M4.2 7l5.9 4.6M19.8 7l-5.9 4.6${circle(12, 12.6, 2)}` },
  'parking-place': { body: box(4, 4, 16, 16, 3.2), line: 'M9.8 16.3V7.8h3a2.6 2.6 0 0 1 0 5.2h-3' },
  'parking-fee': { body: 'M7 9a5 5 0 0 1 10 0v4.3L14 16.5h-4l-3-3.2z', line: 'M7 10h10M12 10l1.6-2.6M12 13v.1M12 16.5v4M9 20.5h6' },
  'park': {
    body: 'M8.3 15.5a3.6 3.6 0 0 1-1-7 4.7 4.7 0 0 1 9.4 0 3.6 3.6 0 0 1-1 7z',
    line: 'M12 10v10.5M12 13.5l2.3-2M8 20.5h8',
  },
  'land': { body: 'M12 4h6.5l-1.8 2.6 1.8 2.6H12z', line: 'M12 4v12.5M9 13H6l-2.5 7h17L18 13h-3' },
  'hotel': {
    body: box(5.5, 4, 13, 16, 1.4),
    line: 'M3.5 20h17M10 7.3v5M14 7.3v5M10 9.8h4M10.3 20v-4h3.4v4',
  },
  'house-viewing': { body: house, line: `${circle(11.5, 13, 2.6)}M13.5 15l2 2` },
  'house-declare': { body: house, line: 'M9 13.4l2.1 2.1 3.9-4' },
  'history': { body: 'M4.6 9A8 8 0 1 1 4 12.5', line: 'M4 5v4.2h4.2M12 8v4.3l2.8 1.7' },
  'recycling': { body: 'M6 16.5C3.5 9 9.5 4.5 19.5 4.5c0 10-5 15-12 13', line: 'M4.5 20c2.3-4.8 5.3-8 9.5-10.2' },
  'discover': { body: circle(12, 12, 8.2), line: 'M15.3 8.7l-1.9 4.7-4.7 1.9 1.9-4.7z' },
  'incubator': {
    body: 'M12 12.5C12 7.5 15 5.5 19.5 5.5c0 4.5-2.5 7-7.5 7zM12 14.5c0-4-2.5-5.5-7-5.5 0 3.8 2.5 5.5 7 5.5z',
    line: 'M12 12v8M7.5 20h9',
  },
} satisfies Record<string, Drawing>
