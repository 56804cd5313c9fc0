import { openAppSettings, requestPermission, systemInfo, type PermissionName } from '@/platform'
import { $cache } from '@/store/cache'
import { userConfirms } from './modal'
import { explanation } from './nativeTips'

const storageText = {
  title: '存储空间/照片权限说明',
  content:
    '便于您使用该功能上传您的照片/图片/视频及用于更换头像、发布评论/分享、下载等场景中读取和写入相册和文件内容。',
}

const explanations = {
  CAMERA: {
    title: '摄像头权限使用说明:',
    content: '为了您使用摄像头，并在意见反馈、传头像等功能使用拍摄照片，我们需要访问您终端设备的摄像头权限。',
  },
  WRITE_EXTERNAL_STORAGE: storageText,
  READ_EXTERNAL_STORAGE: storageText,
  CALL_PHONE: { title: '拨打/管理电话权限说明', content: '便于您使用该功能联系商家或者商家与您联系等场景' },
  ACCESS_FINE_LOCATION: { title: '定位权限说明', content: '为您提供精确的定位及导航服务' },
} satisfies Partial<Record<PermissionName, { title: string; content: string }>>

type ExplainedPermission = keyof typeof explanations

export const gotoAppPermissionSetting = openAppSettings

/** After a refusal, asks whether to open the phone's settings, where the user can still grant the permission. */
export async function offerSettings(title: string, content: string, confirmText: string) {
  if (await userConfirms({ title, content, confirmText })) gotoAppPermissionSetting()
}

export const tellRefusal = () => offerSettings('提示', '操作权限已被拒绝，请手动前往设置', '立即设置')

/**
 * Asks for a permission: 1 granted, 0 refused this time, -1 refused for good. After a -1, `isShow` offers to open the
 * phone's settings. On iOS always 1: the system itself asks when the app uses the camera or the position.
 */
export async function requestPermissions({
  permissionID,
  isShow = false,
}: {
  permissionID: ExplainedPermission
  isShow?: boolean
}): Promise<1 | 0 | -1> {
  if (systemInfo().platform === 'ios') return 1
  if (!$cache.get(permissionID)) Object.assign(explanation, { isShow: true, ...explanations[permissionID] })
  const result = await requestPermission(permissionID).finally(() => {
    explanation.isShow = false
  })
  $cache.put(permissionID, result !== 0)
  if (result === -1 && isShow) void tellRefusal()
  return result
}

const refusals = {
  CAMERA: '没有相机权限，您将无法使用拍摄功能！',
  READ_EXTERNAL_STORAGE: '没有外部存储(含相册)读取权限',
  CALL_PHONE: '没有拨打电话权限，您将无法使用通话功能！',
  ACCESS_FINE_LOCATION: '没有位置权限，您将无法使用定位功能！',
} satisfies Partial<Record<PermissionName, string>>

/**
 * Asks for a permission, and returns whether the user grants it. After any refusal, a dialog offers to open the
 * settings; this function does not wait for that dialog.
 */
export async function askPermission(
  permission: keyof typeof refusals,
  { title = '授权提示', content = refusals[permission], confirmText = '去授权' } = {},
): Promise<boolean> {
  const isGranted = (await requestPermission(permission)) === 1
  if (!isGranted) void offerSettings(title, content, confirmText)
  return isGranted
}
