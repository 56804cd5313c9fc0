import { ref, shallowRef } from 'vue'
import { LateCode } from '@/platform/codeInTime'

/**
 * Loads the code of a part of the page, such as a map, while the rest of the page already shows. If the code fails to
 * load or takes more than 20 seconds, `isLost` becomes true: the caller must then show `<lost-part>`. If late code
 * still arrives, `isLost` becomes false again.
 */
export function useLaterCode<Code>(load: () => Promise<Code>) {
  const code = shallowRef<Code>()
  const isLost = ref(false)
  async function take() {
    try {
      code.value = await load()
      isLost.value = false
    } catch (error) {
      isLost.value = true
      if (error instanceof LateCode) return take()
      console.warn('code did not load', error)
    }
  }
  void take()
  return { code, isLost }
}
