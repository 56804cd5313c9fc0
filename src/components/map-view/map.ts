import { settings } from '@/settings'

export interface MapMarker {
  id: number | string
  latitude: number | string
  longitude: number | string
  /** The icon's path in the folder `public`; without it the marker is a pin. */
  iconPath?: string
  width?: number
  height?: number
  /** A label that always shows above the icon. */
  callout?: { content: string; bgColor?: string; color?: string }
}

export interface MapCircle {
  latitude: number | string
  longitude: number | string
  /** In metres. */
  radius: number | string
  color?: string
  fillColor?: string
  strokeWidth?: number
}

const block = (x: number, y: number, width: number, height: number, colour = '#ede5d8') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="5" fill="${colour}"/>`

/** The background of the map if no tile server is set (`mapTiles`): a made-up street pattern. */
const plainGround = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"><path fill="#f6f1e9" d="M0 0h256v256H0z"/>' +
    block(14, 14, 58, 42) +
    block(14, 64, 58, 50) +
    block(86, 14, 72, 100, '#e4ebda') +
    block(172, 14, 32, 46) +
    block(212, 14, 30, 46) +
    block(172, 70, 70, 44) +
    block(14, 142, 100, 44) +
    block(14, 196, 46, 46) +
    block(68, 196, 46, 46) +
    block(142, 142, 46, 100) +
    block(198, 142, 44, 60, '#dfe9ee') +
    block(198, 212, 44, 30) +
    '<path stroke="#fff" stroke-width="14" d="M0 128h256M128 128v128M0 0h256M0 256h256M0 0v256M256 0v256"/>' +
    '<path stroke="#fff" stroke-width="6" d="M79 0v128M165 0v128"/></svg>',
)}`

export const tiles = settings.mapTiles || plainGround
