import { ref, shallowRef } from 'vue'
import { LateCode } from '@/platform/codeInTime'

/**
 * For code that a block needs and its page does not wait for, such as that of a map. `isLost` after 20 seconds or a
 * failure: the block then shows `<lost-part>`. Late code still replaces that, failed code only comes with a reload.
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
