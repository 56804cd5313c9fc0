import { computed, onMounted, ref } from 'vue'
import { offerSettings, requestPermissions } from '@/common/permissions'
import { DeviceError } from '@/platform'

export type Source = 'album' | 'camera'

const refusalTexts = {
  camera: '没有相机权限，您将无法使用拍摄功能！',
  microphone: '没有麦克风权限，您将无法使用拍摄功能!',
  album: '没有外部存储(含相册)读取权限',
}

/**
 * Returns those of camera and album that the app may use. In the Android app, asks the user for access to the camera;
 * the album counts as granted. On iOS and in a browser, returns both without asking.
 */
export async function grantedSources(): Promise<Source[]> {
  const sources: Source[] = []
  if ((await requestPermissions({ permissionID: 'CAMERA' })) === 1) sources.push('camera')
  if ((await requestPermissions({ permissionID: 'READ_EXTERNAL_STORAGE' })) === 1) sources.push('album')
  return sources
}

/**
 * Returns the sources that the form allows and the user has granted. If there are none, or if the uploader does not ask
 * for permissions (`plain`), returns all that the form allows: picking a file then asks for access.
 */
export function useSources(form: { capture: Source[]; plain?: boolean }) {
  const granted = ref<Source[]>([])

  onMounted(async () => {
    if (!form.plain) granted.value = await grantedSources()
  })

  return computed(() => {
    const usable = granted.value.filter(source => form.capture.includes(source))
    return usable.length ? usable : form.capture
  })
}

/**
 * Handles an error from picking a file. If a permission was refused, a dialog offers to open the phone's settings.
 * Other errors of the device are ignored, for instance that the user cancelled.
 */
export async function explainRefusal(error: unknown) {
  if (!(error instanceof DeviceError)) throw error
  if (error.kind !== 'denied') return
  const reason = /micro|audio/i.test(error.message)
    ? 'microphone'
    : /album|photo|storage/i.test(error.message)
      ? 'album'
      : 'camera'
  await offerSettings('授权提示', refusalTexts[reason], '去授权')
}
