import { computed } from 'vue'
import { getTreeNode } from '@/common/menuTree'
import { usePage } from '@/platform'
import { useUserStore } from '@/store'

/** The menu node that opened the page. If the menu reloads, the new node replaces it, but the page's title stays. */
export function useMenuNode(untitled = '') {
  const page = usePage()
  const session = useUserStore()
  const nodeId = page.query.id
  const node = computed(() => getTreeNode(session.menuTree, nodeId, 'id'))
  page.setTitle(node.value?.text || untitled)
  return node
}
