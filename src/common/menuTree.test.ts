/*
 * Checks the order in which the menu tree is searched, and that a missing tree or code gives
 * undefined.
 */
import { expect, it } from 'vitest'
import { getTreeItem, getTreeNode } from './menuTree'

interface Node {
  id: string
  menuCode?: string
  children?: Node[] | null
}

/**
 * The code `pay` is on node 3, two levels below node 1, and on node 4 at the top. A search level
 * by level would find 4 first, not 3.
 */
const tree: Node[] = [
  { id: '1', menuCode: 'home', children: [{ id: '2', children: [{ id: '3', menuCode: 'pay' }] }] },
  { id: '4', menuCode: 'pay', children: [{ id: '5', menuCode: 'home' }] },
  { id: '6', children: null },
]

it('finds the first node with a code or id, searching all descendants of a node before its next sibling', () => {
  expect(getTreeNode(tree, 'pay')?.id).toBe('3')
  expect(getTreeNode(tree, 'home')?.id).toBe('1')
  expect(getTreeNode(tree, '5', 'id')?.menuCode).toBe('home')
  expect(getTreeItem(tree[1], 'home')?.id).toBe('5')
  expect(getTreeItem(tree[1], 'pay')).toBeUndefined()
})

it('finds nothing without a tree or a code', () => {
  expect(getTreeNode(undefined, 'home')).toBeUndefined()
  expect(getTreeNode(tree, undefined)).toBeUndefined()
  expect(getTreeItem(undefined, 'home')).toBeUndefined()
})
