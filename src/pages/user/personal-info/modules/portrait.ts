import { uploadAction } from '@/api/uploadAction'
import { tellRefusal } from '@/common/permissions'
import { explainRefusal, grantedSources } from '@/components/vardo-upload/sources'
import { chooseMedia, doWithout, runStep, toast } from '@/platform'
import { refusalText } from '@/util/request'

async function imgUpload(path: string) {
  const fields = { fileType: '10', originalFilename: 'jpeg' }
  try {
    const answer = await runStep(() => uploadAction(path, fields), '图片上传中')
    if (answer.code === 200) return answer.data.normalUrl
    throw answer
  } catch (error) {
    doWithout(error)
    toast(refusalText(error, '图片上传失败，请稍后重试'))
    return undefined
  }
}

/**
 * Lets the user pick a picture and uploads it. Returns its path on the file server; undefined if none was picked or the
 * upload failed.
 */
export async function avatarChoose(): Promise<string | undefined> {
  const from = await grantedSources()
  if (!from.length) {
    await tellRefusal()
    return undefined
  }
  const [picture] = (await chooseMedia({ from }).catch(explainRefusal)) ?? []
  return picture && imgUpload(picture.path)
}
