/*
 * Checks the displayed state and the permission to clock in side by side, as they can differ:
 * without a fix, the state is "noFix", yet a project without a fence still allows it.
 */
import { expect, test } from 'vitest'
import { sphereDistance } from '@/common/geometry'
import { clockState, mayClockIn } from './fence'

const project = { id: '1', projectName: '园区', latitude: '22.5', longitude: '113.9', radius: 100, status: 0 }
/** 111.3 m north of the project. */
const north = { latitude: 22.501, longitude: 113.9 }
/**
 * Computed with the function that the fence uses, so that this radius equals the distance exactly
 * and tests that the edge counts as inside.
 */
const exactly = sphereDistance(north, { latitude: 22.5, longitude: 113.9 })

test.each([
  ['on the fence', { radius: exactly }, north, 'inRange', true],
  ['a radius as text', { radius: '111.4' }, north, 'inRange', true],
  ['just outside', { radius: 111.3 }, north, 'outOfRange', false],
  ['a fence without a point', { latitude: null, radius: 1e8 }, north, 'outOfRange', false],
  ['fenced, no fix', {}, undefined, 'noFix', false],
  ['a coordinate of 0', { radius: 1e8 }, { latitude: 0, longitude: 113.9 }, 'noFix', false],
  ['free, far away', { status: 1 }, north, 'free', true],
  ['free, no fix', { status: 1 }, undefined, 'noFix', true],
])('users can clock in only within the fence, if there is one: %s', (_, change, fix, state, isAllowed) => {
  expect(clockState({ ...project, ...change }, fix)).toBe(state)
  expect(mayClockIn({ ...project, ...change }, fix)).toBe(isAllowed)
})
