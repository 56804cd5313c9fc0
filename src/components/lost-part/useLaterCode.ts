import { ref, shallowRef } from 'vue'

/** What a block draws with, and its page does not wait for. Where it `isLost`, `<lost-part>` stands in for the block. */
export function useLaterCode<Code>(load: () => Promise<Code>) {
  const code = shallowRef<Code>()
  const isLost = ref(false)
  load().then(
    loaded => (code.value = loaded),
    (error: unknown) => {
      console.warn('code did not load', error)
      isLost.value = true
    },
  )
  return { code, isLost }
}
