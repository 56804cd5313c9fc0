/*
 * Holds the drawings for the park's menu entries by name, some taken over from the icon family and
 * others drawn here on the same 24-unit grid. A body is meant to be filled, with strokes on top;
 * charge has no strokes, so code that renders these has to cope with a missing line. Very short
 * strokes such as v.1 are dots, which become visible through the round line caps of the renderers.
 * Other modules pick entries by name, and satisfies keeps those names exact while it checks the
 * shapes, so a renamed key fails there at compile time.
 */
import { icons } from '../../src/components/app-icon/icons'
import { box, circle, type Drawing } from '../../src/components/app-icon/shapes'

/**
 * Shared by the talent room and the points, which lay it over a house and a disc. It spans 8 to 16
 * across and 8 to 15.6 down, which fits inside both: the disc around 12, 12 has a radius of 8.2,
 * and the house reaches from 4 to 20 at height 10.9, where the star is widest. The path starts at
 * the top point and runs clockwise in relative steps, except for the absolute L8 10.9 at the left
 * point. To move the star, change that pair together with the first one, or the outline is bent
 * out of shape.
 */
const star = 'M12 8l1.2 2.6 2.8.3-2.1 1.9.6 2.8-2.5-1.4-2.5 1.4.6-2.8L8 10.9l2.8-.3z'
/**
 * Base of the inventory, the report and the records. The body has no closing z: its outline runs
 * from 9, 5 round to 15, 5, so no stroke crosses the clip between them, while a fill closes the
 * gap by itself. The line is the clip, 6 wide and from 3.2 to 7 high. The three drawings insert it
 * into a template string, so it has to stay present, or the word undefined would land in their
 * paths. Their own marks follow with an absolute M and start lower than 7, which keeps them clear
 * of the clip.
 */
const clipboard: Drawing = {
  body: 'M9 5H6.8A1.8 1.8 0 0 0 5 6.8v11.9a1.8 1.8 0 0 0 1.8 1.8h10.4a1.8 1.8 0 0 0 1.8-1.8V6.8A1.8 1.8 0 0 0 17.2 5H15',
  line: 'M9 3.2h6V7H9z',
}

/** The services of the park, for the entries of its menus. */
export default {
  // Visits, doors and ways
  'visitor-invite': icons.door,
  'certification': icons['person-add'],
  'pass': icons.qr,
  'clock-in': { ...icons.location, line: 'M9 10.2l2.1 2.1 3.9-4' },
  'attendance': icons.clock,
  'parking': icons.car,
  'official-car': {
    body: 'M3.5 16.5v-3.4a1.5 1.5 0 0 1 1.1-1.4l1.9-.5 2.4-3.5a1.8 1.8 0 0 1 1.5-.7h4.2a1.8 1.8 0 0 1 1.4.7l2.6 3.5'
      + 'a2.2 2.2 0 0 1 1.9 2.2v3.1z',
    line: 'M6.5 11.2h12M12.3 7v4.2' + circle(7.8, 16.8, 1.8) + circle(16.2, 16.8, 1.8),
  },
  'vehicle-filing': {
    body: box(3, 7, 18, 10, 1.8),
    line: 'M6.5 10.3h3.5M8.2 10.3v3.6M13 12.1h.1M15.5 10.3h2.2v3.6h-2.2z',
  },
  'ferry': {
    body: box(4, 4.5, 16, 13, 2),
    line: 'M4 11.5h16M12 4.5v7M7.5 14.5h.1M16.4 14.5h.1M7 17.5v2M17 17.5v2',
  },
  'map': { body: 'M4 6l5.3-2 5.4 2L20 4v14l-5.3 2-5.4-2L4 20z', line: 'M9.3 4v14M14.7 6v14' },
  'address': icons.location,
  'around': { body: 'M12 5.5h5.5L20 8l-2.5 2.5H12zM12 12.5H6.5L4 14.7l2.5 2.3H12z', line: 'M12 3.5v17M9 20.5h6' },
  'site-selection': {
    body: 'M12 15.5c-3-2.9-4.6-5-4.6-7.2a4.6 4.6 0 0 1 9.2 0c0 2.2-1.6 4.3-4.6 7.2z',
    line: 'M12 8.2v.1M7 14H5.5l-2 6h17l-2-6H17',
  },

  // Rooms and houses
  'meeting-room': { body: box(3.5, 5, 17, 10.5, 1.6), line: 'M8 20l1.6-4.5M16 20l-1.6-4.5M8.5 9.2h7M8.5 11.8h4' },
  'shared-office': { body: box(5.5, 5.5, 13, 9, 1.5), line: 'M3 18.5h18M5 14.5l-2 4M19 14.5l2 4M10.5 18.5v-1.5h3v1.5' },
  'venue': {
    body: 'M12 4.5c1.8 2.7 4.7 4.3 8.5 4.8V11h-17V9.3c3.8-.5 6.7-2.1 8.5-4.8z',
    line: 'M5.5 11v8.5M18.5 11v8.5M3.5 19.5h17M12 4.5V3',
  },
  'gym': { body: box(5, 7.5, 3.4, 9, 1.2) + box(15.6, 7.5, 3.4, 9, 1.2), line: 'M8.4 12h7.2M2.8 10.5v3M21.2 10.5v3' },
  'apartment': {
    body: 'M10 15V9.5h8.3a2.2 2.2 0 0 1 2.2 2.2V15z',
    line: 'M3.5 18.5v-12M3.5 15h17v3.5' + circle(6.8, 11.6, 1.7),
  },
  'talent-room': { body: 'M4 10.8l8-6.5 8 6.5v8.7a.8.8 0 0 1-.8.8H4.8a.8.8 0 0 1-.8-.8z', line: star },
  'room-certificate': {
    body: box(3.5, 4.5, 17, 12, 1.6),
    line: 'M7 8.5h7M7 12h4' + circle(16, 14.5, 2.5) + 'M14.5 16.7v4l1.5-1 1.5 1v-4',
  },
  'decoration': { body: box(4.5, 4, 12.5, 5, 1.3), line: 'M17 6.5h2.5v5.3H12V14.5' + box(10.7, 14.5, 2.6, 6, 1) },
  'air-conditioning': {
    body: box(3.5, 4.5, 17, 8, 1.8),
    line: 'M7 9.5h10M8 15.7c0 1.6-1.2 1.6-1.2 3.3M12 15.7V19M16 15.7c0 1.6 1.2 1.6 1.2 3.3',
  },
  'common-resource': {
    body: 'M12 3.8l8.5 4.4-8.5 4.4-8.5-4.4z',
    line: 'M3.5 12.2l8.5 4.4 8.5-4.4M3.5 16.2l8.5 4.4 8.5-4.4',
  },
  'bonded': { body: 'M3.5 20V9.3L12 4.3l8.5 5V20', line: 'M2.8 20h18.4M7.5 20v-7h9v7M7.5 16.5h9' },

  // Repairs, goods and papers
  'repair': icons.tools,
  'park-service': { body: 'M4.5 16a7.5 7.5 0 0 1 15 0z', line: 'M3.5 19h17M12 8.5V6M10.3 6h3.4' },
  'charge': { body: 'M13.3 3.5L5.5 13.7h5.7l-.9 6.8 8-10.4h-5.8z' },
  'waste': icons.trash,
  'goods-pass': icons.truck,
  'goods-apply': icons.package,
  'goods-borrow': {
    body: box(4, 8.5, 16, 11, 1.6),
    line: 'M7.5 8.5V6A1.5 1.5 0 0 1 9 4.5h6A1.5 1.5 0 0 1 16.5 6v2.5M8.5 12.5h7l-2-2M15.5 15.5h-7l2 2',
  },
  'asset': { body: box(3.5, 4.5, 17, 11.5, 1.8), line: 'M8.5 20h7M12 16v4M7 12.5h3' },
  'inventory': {
    body: clipboard.body,
    line: `${clipboard.line}M8.3 11.2l1.2 1.2 2-2.2M14 11.3h2M8.3 16.2l1.2 1.2 2-2.2M14 16.3h2`,
  },
  'report': { body: clipboard.body, line: `${clipboard.line}M12 10v3.8M12 16.8v.1` },
  'records': { body: clipboard.body, line: `${clipboard.line}M8.5 10.8h7M8.5 13.8h7M8.5 16.8h4` },

  // Money
  'bill': icons.receipt,
  'invoice': { body: icons.receipt.body, line: 'M9.3 7.3L12 10.5l2.7-3.2M12 10.5V16M9.5 11h5M9.5 13.4h5' },
  'wallet': icons.wallet,
  'finance': { body: 'M12 3.8l8.5 4.7h-17z', line: 'M6 8.5v8M10 8.5v8M14 8.5v8M18 8.5v8M4.5 16.5h15M3.5 20h17' },
  'points': { body: circle(12, 12, 8.2), line: star },
  'coupon': icons.ticket,

  // News and people
  'news': {
    body: 'M4 6.3A1.3 1.3 0 0 1 5.3 5h9.9a1.3 1.3 0 0 1 1.3 1.3V19H6a2 2 0 0 1-2-2z',
    line: 'M16.5 9.5H20V17a2 2 0 0 1-2 2h-1.5M7.3 9h6M7.3 12.3h6M7.3 15.5h3.5',
  },
  'policy': {
    body: 'M12 6.5C10 5 7 4.5 3.5 4.8v13c3.5-.3 6.5.2 8.5 1.7 2-1.5 5-2 8.5-1.7v-13C17 4.5 14 5 12 6.5z',
    line: 'M12 6.5v13M6.5 8.8c1 0 1.8.1 2.7.4M6.5 12.3c1 0 1.8.1 2.7.4M17.5 8.8c-1 0-1.8.1-2.7.4',
  },
  'talent': {
    body: 'M12 5l9.5 4.5L12 14 2.5 9.5z',
    line: 'M6.5 11.5v4.7c1.5 1.5 3.3 2.2 5.5 2.2s4-.7 5.5-2.2v-4.7M21.5 9.5v5.5',
  },
  'activity': { body: 'M6 4.8h12.5l-2.8 4.1 2.8 4.1H6z', line: 'M6 3.5v17' },
  'moment': {
    body: 'M4.8 4.5h9.4a.8.8 0 0 1 .8.8v6.4a.8.8 0 0 1-.8.8H9.5L6.8 15v-2.5h-2a.8.8 0 0 1-.8-.8V5.3a.8.8 0 0 1 .8-.8z',
    line: 'M18 8.5h1.2a.8.8 0 0 1 .8.8v6.9a.8.8 0 0 1-.8.8h-1.7v2.5L14.8 17H11',
  },
  'complaint': icons.message,
  'messages': icons.mail,
  'safety': icons.shield,
  'epidemic': {
    body: box(4, 7.5, 16, 12, 1.8),
    line: 'M9 7.5V5.8A1.3 1.3 0 0 1 10.3 4.5h3.4A1.3 1.3 0 0 1 15 5.8v1.7M12 10.7v5.6M9.2 13.5h5.6',
  },
  'hong-kong': {
    body: 'M9.5 8.7A3.2 3.2 0 1 1 14.5 8.7A3.2 3.2 0 1 1 16.1 13.5A3.2 3.2 0 1 1 12 16.5A3.2 3.2 0 1 1 7.9 13.5'
      + 'A3.2 3.2 0 1 1 9.5 8.7z',
    line: 'M12 12.3V9.5M12 12.3l2.7-.9M12 12.3l1.7 2.3M12 12.3l-1.7 2.3M12 12.3l-2.7-.9',
  },

  // Food and shopping
  'canteen': {
    body: 'M3.5 11.5h17a8.5 8.5 0 0 1-5 7.5v1h-7v-1a8.5 8.5 0 0 1-5-7.5z',
    line: 'M9 8.5c-1.2-1.5 1.2-2.5 0-4M12.5 8.5c-1.2-1.5 1.2-2.5 0-4M16 8.5c-1.2-1.5 1.2-2.5 0-4',
  },
  'coffee': {
    body: 'M4.5 8.5h12v5.8a4.2 4.2 0 0 1-4.2 4.2H8.7a4.2 4.2 0 0 1-4.2-4.2z',
    line: 'M16.5 10h1.2a2.3 2.3 0 0 1 0 4.6h-1.2M8.5 5.8V3.8M12.5 5.8V3.8M4.5 21h12',
  },
  'mall': {
    body: 'M5.3 4.5h13.4l1.8 5a2.8 2.5 0 0 1-5.6 0 2.9 2.5 0 0 1-5.8 0 2.8 2.5 0 0 1-5.6 0z',
    line: 'M3.5 9.5h17M5.3 12.2V20h13.4v-7.8M10 20v-4.5h4V20',
  },
  'after-sales': icons.headset,
  'favourite': icons.star,

  // The app itself
  'all-services': {
    body: icons.grid.body + circle(16.75, 16.75, 3.3),
    line: box(13.5, 4, 6.5, 6.5, 1.6) + box(4, 13.5, 6.5, 6.5, 1.6),
  },
  'settings': icons.settings,
  'theme': {
    body: 'M12 3.8a8.2 8.2 0 0 0 0 16.4c1.5 0 2-.9 2-1.8 0-1.3-1-1.5-1-2.6 0-.9.7-1.5 1.7-1.5H17a3.2 3.2 0 0 0 3.2-3.2'
      + 'c0-4-3.6-7.3-8.2-7.3z',
    line: 'M7.8 11.5v.1M10.3 7.8v.1M14.8 8v.1',
  },
  'help': icons.help,
} satisfies Record<string, Drawing>
