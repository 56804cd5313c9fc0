import { html } from 'hono/html'
import { parkCentre, pointAt } from '../places'
import { options } from './parts'

const asText = ({ latitude, longitude }: typeof parkCentre) => `${latitude},${longitude}`

/**
 * Settings with which this browser stands in for a phone. `key` names an entry in the app's local storage or, after a
 * dot, a field of that entry.
 */
const settings: [title: string, key: string, choices: [label: string, value: unknown][]][] = [
  [
    '系统',
    'played-device',
    [
      ['浏览器', ''],
      ['Android', 'android'],
      ['iPhone', 'ios'],
    ],
  ],
  [
    '位置',
    'played-position',
    [
      ['真实位置', ''],
      ['园区内', asText(parkCentre)],
      ['园区外 2 公里', asText(pointAt(2000, 0))],
    ],
  ],
  [
    '相机权限',
    'played-permissions.CAMERA',
    [
      ['允许', 1],
      ['拒绝', 0],
      ['不再询问', -1],
    ],
  ],
  [
    '定位权限',
    'played-permissions.ACCESS_FINE_LOCATION',
    [
      ['允许', 1],
      ['拒绝', 0],
      ['不再询问', -1],
    ],
  ],
]

export const phoneCard = () =>
  html`<section class="card">
    <h2>这台设备</h2>
    ${settings.map(([title, key, choices]) =>
      options(
        title,
        choices.map(
          ([label, value]) => html`<button data-key="${key}" data-value="${JSON.stringify(value)}">${label}</button>`,
        ),
      ),
    )}
    <p class="note">换系统后请刷新 App</p>
  </section>`
