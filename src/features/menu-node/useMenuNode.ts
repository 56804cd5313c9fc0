import { computed } from 'vue'
import { getTreeNode } from '@/common/menuTree'
import { usePage } from '@/platform'
import { useUserStore } from '@/store'

/**
 * Returns the menu node for which the page was opened, and makes its text (or else `untitled`) the page's title. If the
 * menu reloads later, the returned node is updated.
 */
export function useMenuNode(untitled = '') {
  const page = usePage()
  const session = useUserStore()
  const nodeId = page.query.id
  const node = computed(() => getTreeNode(session.menuTree, nodeId, 'id'))
  page.setTitle(node.value?.text || untitled)
  return node
}
