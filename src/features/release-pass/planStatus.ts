import type { CodeLabel, Tone } from '@/common/codeTable'

const tones: Record<string, Tone> = { 待审核: 'amber', 已通过: 'green', 已拒绝: 'red' }

/** The backend words the state of a plan; this adds its colour. */
export const planStatus = (label: string | null): CodeLabel => ({
  label: label ?? '',
  tone: tones[label ?? ''] ?? 'gold',
})
