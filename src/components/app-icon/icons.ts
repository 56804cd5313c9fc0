/*
 * Merges both sets of icons; for a name in both, `things` wins.
 */
import { controls } from './controls'
import type { Drawing } from './shapes'
import { things } from './things'

export type IconName = keyof typeof controls | keyof typeof things

export const icons: Record<IconName, Drawing> = { ...controls, ...things }
