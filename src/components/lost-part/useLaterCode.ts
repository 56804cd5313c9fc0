import { ref, shallowRef } from 'vue'
import { LateCode } from '@/platform/codeInTime'

/**
 * What a block draws with, and its page does not wait for. While it `isLost`, `<lost-part>` stands in for the block: for
 * good where the file has failed, or else until it comes.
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
