import { uploadAction } from '@/api/uploadAction'
import { askUser } from '@/common/modal'
import { gotoAppPermissionSetting, requestPermissions } from '@/common/permissions'
import { explainRefusal, type Source } from '@/components/vardo-upload/sources'
import { chooseMedia, hideLoading, showLoading } from '@/platform'

async function offerSettings() {
  const answer = await askUser({ title: '提示', content: '操作权限已被拒绝，请手动前往设置', confirmText: '立即设置' })
  if (answer === 'confirm') gotoAppPermissionSetting()
}

async function imgUpload(path: string) {
  showLoading('图片上传中')
  try {
    const { code, data } = await uploadAction(path, { fileType: '10', originalFilename: 'jpeg' })
    return code === 200 ? data.normalUrl : undefined
  } catch {
    return undefined
  } finally {
    hideLoading()
  }
}

/** Lets the user pick a picture and stores it; answers its path, or nothing when there is no new picture. */
export async function avatarChoose(): Promise<string | undefined> {
  const from: Source[] = []
  if (await requestPermissions({ permissionID: 'CAMERA' }) === 1) from.push('camera')
  if (await requestPermissions({ permissionID: 'READ_EXTERNAL_STORAGE' }) === 1) from.push('album')
  if (!from.length) {
    await offerSettings()
    return undefined
  }
  const [picture] = await chooseMedia({ from }).catch(explainRefusal) ?? []
  return picture && imgUpload(picture.path)
}
