interface TreeNode<T> {
  id?: string
  menuCode?: string
  children?: T[] | null
}

type Key = 'menuCode' | 'id'

/** The first node with this code or id; a node comes before its descendants, and they before its next sibling. */
export function getTreeNode<T extends TreeNode<T>>(
  list: readonly T[] | null | undefined,
  value: string | null | undefined,
  key: Key = 'menuCode',
): T | undefined {
  if (!value) return undefined
  for (const node of list ?? []) {
    const found = node[key] === value ? node : getTreeNode(node.children, value, key)
    if (found) return found
  }
  return undefined
}

/** The first node with this code or id below `node`, which itself does not count. */
export const getTreeItem = <T extends TreeNode<T>>(
  node: T | null | undefined,
  value: string | null | undefined,
  key?: Key,
) => getTreeNode(node?.children, value, key)

/** The menu of a tab page: among the nodes at the tree's top level, the one with this `pagePath`. */
export const getPageMenu = <T extends TreeNode<T> & { pagePath?: string }>(
  tree: readonly T[] | null | undefined,
  path: string,
) => tree?.find(({ pagePath }) => pagePath === path)
