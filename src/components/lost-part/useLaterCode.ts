import { ref, shallowRef } from 'vue'
import { LateCode } from '@/platform/codeInTime'

/**
 * For code that a block needs and its page does not wait for, such as a map's. `isLost` turns true after 20 seconds or
 * a failure: the block then shows `<lost-part>`. Late code still replaces it; failed code needs a reload of the app.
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
