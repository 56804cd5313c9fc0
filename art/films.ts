/*
 * Draws single frames of short vertical films as SVG text, from the description of a film and a
 * time. The time picks the shot, and the time within that shot drives how the hero enters, hops
 * and leaves while the scenery moves by. Nothing is kept here between frames, so they can be drawn
 * in any order. Drawings are looked up by name during drawing, so a wrong name shows up when its
 * shot comes.
 */
import { findDrawing } from '../sandbox/kit/drawings'

/** What stands in the middle, what passes behind it, and the subtitle. */
type Shot = [hero: string, passing: string, line: string]

interface Film {
  title: string
  sky: [top: string, horizon: string]
  /**
   * Fills the picture below the floor and also tints the nearer row of towers.
   */
  ground: string
  light: string
  /**
   * Shown in this order for shotSeconds each, so three shots make nine seconds.
   */
  shots: Shot[]
}

export const films: Record<string, Film> = {
  library: {
    title: '新城图书馆',
    sky: ['#3D2C4F', '#D99A6C'],
    ground: '#3A2A2E',
    light: 'light-bulb',
    shots: [
      ['classical-building', 'deciduous-tree', '三层楼，四十万册书'],
      ['books', 'potted-plant', '刷园区码就能借'],
      ['open-book', 'hot-beverage', '靠窗的座位开到晚上十点'],
    ],
  },
  engineer: {
    title: '工程师的一天',
    sky: ['#1F5F8B', '#A9D6E5'],
    ground: '#1D3A4C',
    light: 'sun',
    shots: [
      ['person-biking', 'deciduous-tree', '8:40 沿着湖边骑到公司'],
      ['technologist', 'hot-beverage', '10:00 今天的第一杯咖啡'],
      ['rocket', 'party-popper', '18:00 新版本准时上线'],
    ],
  },
  'night-run': {
    title: '中央公园夜跑',
    sky: ['#0E1638', '#5B4B9A'],
    ground: '#15172E',
    light: 'crescent-moon',
    shots: [
      ['running-shoe', 'evergreen-tree', '晚上七点半，南门集合'],
      ['person-running', 'deciduous-tree', '环湖一圈正好三公里'],
      ['sports-medal', 'sparkles', '跑满十次有奖牌'],
    ],
  },
  market: {
    title: '水岸市集',
    sky: ['#A83B5C', '#F6B26B'],
    ground: '#4A2433',
    light: 'balloon',
    shots: [
      ['circus-tent', 'bouquet', '四十家小店，周末见'],
      ['pretzel', 'bubble-tea', '从街头吃到街尾'],
      ['guitar', 'musical-notes', '天黑以后还有乐队'],
    ],
  },
  tomato: {
    title: '屋顶农场',
    sky: ['#2A7F72', '#D5E8A8'],
    ground: '#2E3D26',
    light: 'sun-behind-small-cloud',
    shots: [
      ['seedling', 'droplet', '四月，种下第一批苗'],
      ['tomato', 'honeybee', '九十天后，红了'],
      ['basket', 'sunflower', '周五中午上楼来摘'],
    ],
  },
  extinguisher: {
    title: '灭火器怎么用',
    sky: ['#7A2626', '#E89B6B'],
    ground: '#33201F',
    light: 'bell',
    shots: [
      ['fire-extinguisher', 'office-building', '一提，二拔保险销'],
      ['fire', 'fire-extinguisher', '三握喷管，对准火焰根部'],
      ['firefighter', 'fire-engine', '四压把手，同时拨打 119'],
    ],
  },
  riding: {
    title: '骑行安全',
    sky: ['#27548A', '#BFDDF0'],
    ground: '#2B3140',
    light: 'sun',
    shots: [
      ['rescue-workers-helmet', 'deciduous-tree', '出发前，戴好头盔'],
      ['motor-scooter', 'vertical-traffic-light', '园区内限速 15 公里'],
      ['electric-plug', 'battery', '电池不上楼，到车棚充电'],
    ],
  },
}

export const [width, height] = [432, 936]
export const shotSeconds = 3
const floor = 590

/**
 * Transforms work from right to left: the 32-unit drawing is first centred on the origin, then
 * scaled and tilted. So x and y name its middle, and the tilt turns it about itself.
 */
function thing(name: string, x: number, y: number, size: number, tilt = 0) {
  const drawing = findDrawing(name)
  if (!drawing) throw new Error(`There is no drawing "${name}"`)
  return `<g transform="translate(${x} ${y}) rotate(${tilt}) scale(${size / 32}) translate(-16 -16)">${drawing}</g>`
}

/** Things in a row that moves to the right without end. */
const row = (step: number, shift: number, draw: (x: number, place: number) => string) =>
  Array.from({ length: Math.ceil(width / step) + 2 }, (_, index) =>
    draw((index - 1) * step + (shift % step), Math.abs(index - Math.floor(shift / step) + 1000)),
  ).join('')

const skyline = (step: number, shift: number, tallest: number, fill: string, opacity: number) =>
  row(step, shift, (x, place) => {
    // The place belongs to the tower and not to its slot in the row, so a tower keeps its height
    // while it moves. Place 1001 gives 37037 % 11 = 0 and .45 of the tallest; place 1002 gives 4
    // and .65.
    const tall = tallest * (0.45 + ((place * 37) % 11) / 20)
    // Eight units narrower than the step for a gap, and eight deeper than the floor so that the
    // ground, painted later, hides the rounded lower corners.
    return `<rect x="${x}" y="${floor - tall}" width="${step - 8}" height="${tall + 8}" rx="6" fill="${fill}" opacity="${opacity}"/>`
  })

const words = (text: string, y: number, size: number, opacity = 1) =>
  `<text x="${width / 2}" y="${y}" text-anchor="middle" font-family="Noto Sans CJK SC,PingFang SC,sans-serif" ` +
  `font-size="${size}" font-weight="700" fill="#fff" opacity="${opacity}">${text}</text>`

export function drawFrame({ title, sky, ground, light, shots }: Film, time: number) {
  // Time starts at 0 and has to stay below the number of shots times shotSeconds. At 9 a film of
  // three shots has no entry 3, and the destructuring throws.
  const [hero, passing, line] = shots[Math.floor(time / shotSeconds)]
  const since = time % shotSeconds
  // Quick at first, then slowing until it reaches 1 after half a second: at 0.25 it is 1 - 0.5 **
  // 3 = 0.875.
  const entered = 1 - (1 - Math.min(1, since / 0.5)) ** 3
  // Stays 0 until the last 0.3 seconds of the shot, then speeds up: at 2.85 it is 0.5 ** 2 = 0.25.
  const left = Math.max(0, (since - shotSeconds + 0.3) / 0.3) ** 2
  // The hero comes from 556 on the right, rests at 216 and leaves towards -124. Being 200 wide, it
  // is outside the picture at both ends.
  const x = width / 2 + (1 - entered - left) * 340
  const hop = Math.abs(Math.sin(time * 4)) * 12
  // Painted from back to front, with nearer rows moving faster to give depth: 12 and 30 units a
  // second for the towers, 72 for the passing things, 120 for the marks on the ground.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient>
    <rect width="${width}" height="${floor}" fill="url(#sky)"/>
    ${thing(light, 70 + time * 4, 290 - time * 2, 64)}
    ${skyline(64, time * 12, 260, '#fff', 0.14)}${skyline(92, time * 30, 170, ground, 0.3)}
    <rect y="${floor}" width="${width}" height="${height - floor}" fill="${ground}"/>
    <g opacity="${entered - left}">${row(170, time * 72, at => thing(passing, at, floor - 30, 72))}</g>
    ${row(90, time * 120, at => `<rect x="${at}" y="${floor + 56}" width="44" height="5" rx="2" fill="#fff" opacity=".16"/>`)}
    <ellipse cx="${x}" cy="${floor + 30}" rx="${78 - hop}" ry="10" opacity=".25"/>
    ${thing(hero, x, floor - 66 - hop, 200, Math.sin(time * 4) * 2)}
    ${words(title, 178, 40)}${words(line, 222 + (1 - entered) * 10, 21, entered - left)}
  </svg>`
}
