/*
 * Answers what the app asks when it starts: whether there is a new version, what the launch page
 * shows and whether a memorial day is on. The answers follow choices that are read anew on each
 * call, so a changed choice takes effect with the next request. The file also stores the visit
 * records that the app sends, up to a fixed number.
 */
import * as api from '@/api/app'
import * as launchPageApi from '@/api/launchPage'
import * as memorialDayApi from '@/api/memorialDay'
import * as appVisitRecordsApi from '@/api/appVisitRecords'
import { choice, collection, resource, screens, video, type CallOf } from '../kit'

const launchPage = choice('launchPage', '启动页', {
  none: '无',
  pictures: '图片',
  video: '视频',
  slow: '图片，3 秒后才答复',
})
const launchPictures = screens(
  ['ferris-wheel balloon maple-leaf', '秋季开放周', '走进二十家创新企业'],
  ['running-shoe crescent-moon', '夜跑团第十二期', '沿滨水绿道跑五公里'],
  ['hot-beverage optical-disk musical-notes', '咖啡与黑胶', '周五傍晚，在生活街'],
)
const memorialDay = choice('memorialDay', '纪念日', { off: '关', on: '开' })
const update = choice('update', '新版本', {
  none: '无',
  package: '资源包（要有更新密钥）',
  install: '安装包（要有更新密钥）',
  store: '应用商店',
  forced: '强制更新',
})

const offeredVersion = '2.1.0'

/**
 * Numeric comparison orders 10.0.0 after 2.1.0, where plain text order would put it before. An
 * equal version is not older.
 */
const isOlder = (version: string) => version.localeCompare(offeredVersion, 'en', { numeric: true }) < 0

function checkUpdate({ input }: CallOf<typeof api.checkUpdate>) {
  const offer = update()
  // The address is wrapped as JSON text of an array with one object, so the client has to parse
  // the field first.
  const stored = (suffix: string) => JSON.stringify([{ url: `package/kestrine-plus-${offeredVersion}.${suffix}` }])
  // Only `status` depends on the caller's version; the other fields follow the choice alone. A
  // forced update fills both `uploadUrl` and `pkgUrl`.
  return {
    status: offer !== 'none' && isOlder(input.version) ? 1 : 0,
    wgtUrl: offer === 'package' ? stored('wgt') : '',
    uploadUrl: offer === 'install' || offer === 'forced' ? stored('apk') : '',
    pkgUrl: offer === 'store' || offer === 'forced' ? 'app-store' : '',
    note: ['首页更快了', '可以把门禁码加到桌面', '修复已知问题'].join('&&&'),
    isForceUpdate: offer === 'forced' ? 1 : 0,
  }
}

// The same function answers two operations, and only this one is registered as public.
resource(api, { checkUpdate }, { isPublic: true })
resource(api, { checkUpdateLogging: checkUpdate })

resource(launchPageApi, {
  findByType: async () => {
    const show = launchPage()
    if (show === 'none') return null
    // After the wait, `slow` falls through to the pictures below.
    if (show === 'slow') await new Promise(resolve => setTimeout(resolve, 3000))
    return show === 'video'
      ? { attachType: '1', imageUrl: video('sunrise') }
      : { attachType: '0', imageUrl: launchPictures }
  },
})

resource(memorialDayApi, {
  memorialDay: () => ({ isOpen: memorialDay() === 'on' ? 1 : 0 }),
})

const visits = collection<{ id: string }>('visit')

resource(
  appVisitRecordsApi,
  {
    save: ({ input }) => {
      visits.add({ ...input })
      // Keeps the first 200 rows and drops the rest, so the collection stays bounded however many
      // visits arrive.
      visits.rows.splice(200)
    },
  },
  { isPublic: true },
)
