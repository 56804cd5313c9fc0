/**
 * The states of a device in the gym, such as a treadmill; the index is its `usingStatus`. `action` is the text of the
 * button that sets the state.
 */
export const deviceStates = [
  { status: 0, label: '空闲', action: '空闲', color: '#39b54a' },
  { status: 1, label: '正在使用', action: '使用中', color: '#ff5500' },
  { status: 2, label: '停用中', action: '停用', color: '#c8c9cc' },
]

export const deviceState = (usingStatus: number) => deviceStates[usingStatus] ?? { label: '未知', color: '#c8c9cc' }
