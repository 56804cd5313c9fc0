import { ref, shallowRef } from 'vue'
import { LateCode } from '@/platform/codeInTime'

/**
 * Loads code that a block needs but its page does not wait for, such as a map's. If it fails or takes more than 20
 * seconds, `isLost` is true, and the block shows `<lost-part>`. If it still arrives later, `isLost` is false again.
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
