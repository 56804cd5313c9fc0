import { onScopeDispose, ref } from 'vue'

/** Counts whole seconds down to 0. It reads the clock, since timers sleep while the app is in the background. */
export function useCountdown() {
  const seconds = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined

  function start(from: number) {
    clearInterval(timer)
    const end = Date.now() + from * 1000
    seconds.value = from
    timer = setInterval(() => {
      seconds.value = Math.max(0, Math.round((end - Date.now()) / 1000))
      if (!seconds.value) clearInterval(timer)
    }, 1000)
  }
  function stop() {
    clearInterval(timer)
    seconds.value = 0
  }
  onScopeDispose(() => clearInterval(timer))
  return { seconds, start, stop }
}
