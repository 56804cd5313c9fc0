/*
 * Mounts three components that show an author's portrait, each with an image address on a foreign
 * host, and checks the address that reaches the `img`.
 */
import { shallowMount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import type { Component } from 'vue'
import CircleCard from '../circle/CircleCard.vue'
import ReviewRow from '../mall/ReviewRow.vue'
import AvatarV from './AvatarV.vue'
import MomentHeader from './MomentHeader.vue'

const portrait = 'https://evil.example/who-reads.png'
/**
 * `shallowMount` replaces child components with stubs; these two stay real, so that an actual
 * `img` is rendered.
 */
const stubs = { AvatarV, StoredImage: false }

test.each<[string, Component, object]>([
  ['post', MomentHeader, { post: { userImg: portrait }, fallback: 'own.png' }],
  ['circle', CircleCard, { post: { userHeadImg: portrait, likeNum: null }, like: () => {}, showsVideos: false }],
  ['review', ReviewRow, { review: { headPortrait: portrait } }],
])(
  '%s: the author’s portrait does not load from an outside server, which would learn who reads the text',
  (_name, component, props) => {
    setActivePinia(createPinia())
    const view = shallowMount(component, { props, global: { stubs } })
    // The one-element array also demands exactly one image, so a component that renders none
    // fails.
    expect(view.findAll('img').map(image => image.attributes('src'))).toEqual([expect.not.stringContaining('evil')])
  },
)
