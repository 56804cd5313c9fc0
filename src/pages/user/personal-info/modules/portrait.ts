import { uploadAction } from '@/api/uploadAction'
import { tellRefusal } from '@/common/permissions'
import { explainRefusal, grantedSources } from '@/components/vardo-upload/sources'
import { chooseMedia, doWithout, hideLoading, showLoading, toast } from '@/platform'

async function imgUpload(path: string) {
  showLoading('图片上传中')
  const answer = await uploadAction(path, { fileType: '10', originalFilename: 'jpeg' }).catch(doWithout)
  hideLoading()
  if (answer?.code === 200) return answer.data.normalUrl
  toast('图片上传失败，请稍后重试')
  return undefined
}

/** Lets the user pick a picture and stores it; answers its path, or nothing when there is no new picture. */
export async function avatarChoose(): Promise<string | undefined> {
  const from = await grantedSources()
  if (!from.length) {
    await tellRefusal()
    return undefined
  }
  const [picture] = (await chooseMedia({ from }).catch(explainRefusal)) ?? []
  return picture && imgUpload(picture.path)
}
