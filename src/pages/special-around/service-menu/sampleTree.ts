/**
 * A made-up service menu for trying out tree views: `nodesOf` turns the nested outline into nodes,
 * numbering them by position on the way down.
 */
export interface SampleNode {
  text: string
  /** The node's place in the tree: "a1@a3" is the third child of the first node. */
  id: string
  path: string
  children?: SampleNode[]
}

/**
 * A plain string is a leaf, which gets no `children` at all; a pair is a branch.
 */
type Outline = string | [text: string, children: Outline[]]

const outline: Outline[] = [
  [
    '企业后勤',
    [
      ['保洁服务', ['日常保洁', '玻璃清洗', '地毯清洗', ['深度保洁', ['开荒保洁', ['空气治理', ['除甲醛', '消毒']]]]]],
      ['维修安装', ['水电维修', '门锁更换', ['空调服务', ['清洗', '加氟', '移机']]]],
      '绿植租摆',
    ],
  ],
  ['员工生活', ['洗衣', '理发']],
  '商务出行',
]

const nodesOf = (entries: Outline[], above = ''): SampleNode[] =>
  entries.map((entry, index) => {
    // Counts from 1 within each level: 玻璃清洗 becomes "a1@a1@a2". Inserting an entry therefore
    // changes the ids of its later siblings and of everything below them.
    const id = `${above}a${index + 1}`
    return typeof entry === 'string'
      ? { text: entry, id, path: id }
      : { text: entry[0], id, path: id, children: nodesOf(entry[1], `${id}@`) }
  })

export const sampleTree = nodesOf(outline)
