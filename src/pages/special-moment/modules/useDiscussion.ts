import { computed, reactive, ref, shallowRef, useTemplateRef } from 'vue'
import type { MomentPost } from '@/api/moment'
import * as momentComment from '@/api/momentComment'
import type { MomentComment } from '@/api/momentComment'
import { usePagedList } from '@/components/paged-list/usePagedList'
import { useSubmit } from '@/components/submit-form/useSubmit'
import type { Operation } from '@/features/moment/DetailBottom.vue'
import { toggleLike } from '@/features/moment/likes'
import { addressedTo } from '@/features/moment/links'
import { doWithout, toast, usePage } from '@/platform'
import { useThemeStore } from '@/store'
import { noteStep } from '@/util/lastStep'
import { inBackground, isInBackground, markTold, type ApiResponse } from '@/util/request'
import { writer } from './writer'

/**
 * Milliseconds for which a page stays open after its moment or comment is gone, so that the user can read the toast.
 */
export const leavingDelay = 500

interface Options<Head> {
  find: () => Promise<ApiResponse<Head | null>>
  /**
   * True if the head (the moment or comment on top) is to reload with every page of comments, not only with the first.
   */
  findsAlways?: boolean
  texts: { failed: string; missing: string; deleteTitle: string }
  report: (comment: MomentComment) => unknown
  /** Called when the user chooses "删除" or "举报" for the moment or comment on top, not for a listed comment. */
  onHead: (type: Operation, head: Head) => unknown
}

const isComment = (record: MomentPost | MomentComment) => 'momentId' in record

/** The ids that a comment on `head` carries: that of the moment and, if `head` is itself a comment, its id, too. */
const placeOf = (head: MomentPost | MomentComment): { momentId: string; commentId?: string } =>
  isComment(head) ? { momentId: head.momentId, commentId: head.id } : { momentId: head.id }

/**
 * A head (the moment or comment on top of the page) and the comments on it. The page's template must have the refs
 * `bar`, on its write bar, and `sheet`, on its `DetailBottom`. Nothing loads before `comments.reload()`.
 */
export function useDiscussion<Head extends MomentPost | MomentComment>(options: Options<Head>) {
  const page = usePage()
  const bar = useTemplateRef<{ open: () => void }>('bar')
  const sheet = useTemplateRef<{ showPopup: () => void }>('sheet')
  const head = shallowRef<Head>()
  let reading = 0

  async function readHead() {
    const ownReading = ++reading
    const isQuiet = isInBackground()
    const { data } = await options.find().catch((error: object) => {
      if (!isQuiet && page.isOnTop()) {
        toast(options.texts.failed)
        markTold(error)
      }
      throw error
    })
    if (ownReading !== reading) return
    head.value = data ?? undefined
    if (data) return
    comments.rows.length = 0
    toast(options.texts.missing)
    void page.close(leavingDelay)
  }

  /**
   * The `paging` objects of all requests so far. If the list passes one of them again, it only updates the rows that it
   * already has: the moment or comment on top need not reload.
   */
  const asked = new WeakSet<object>()
  const comments = usePagedList(
    async paging => {
      const isQuiet = isInBackground()
      if (!asked.has(paging) && (paging.pageNum === 1 || options.findsAlways)) await readHead()
      asked.add(paging)
      const place = head.value && placeOf(head.value)
      return place && inBackground(() => momentComment.findCommentList({ ...paging, ...place }), isQuiet)
    },
    { empties: 'reply', waits: true },
  )

  /** The listed comment that the user is answering; undefined if they answer the moment or comment on top. */
  const target = shallowRef<MomentComment>()
  const invitation = ref('文明交流，友善发言')
  const addressee = computed(() => target.value && `回复${target.value.userName ?? ''}`)
  const placeholder = computed(() => (addressee.value ? `${addressee.value}：` : invitation.value))

  function answer(comment?: MomentComment) {
    target.value = comment
    bar.value?.open()
  }

  function send(commentContent: string) {
    const { momentId, commentId: threadId } = placeOf(head.value!)
    const toCommentId = target.value?.id ?? threadId ?? ''
    return momentComment.saveComment({
      momentId,
      commentId: threadId ?? toCommentId,
      toCommentId,
      commentContent,
      ...addressedTo(target.value ?? head.value!),
      ...writer(),
    })
  }

  /** Reloads the head, which holds the number of comments. The list of comments loads again by itself. */
  const countAgain = () => inBackground(readHead).catch(doWithout)

  function sent() {
    toast('评论已提交审核')
    target.value = undefined
    invitation.value = '一句暖心话，美好送给TA'
    return countAgain()
  }

  async function likeHead() {
    const change = await toggleLike(head.value!, isComment(head.value!) ? 2 : 1)
    noteStep()
    if (head.value) head.value = { ...head.value, ...change }
  }
  const like = async (comment: MomentComment) => comments.update(comment, await toggleLike(comment, 2))

  const deletion = useSubmit((comment: MomentComment) => momentComment.deleteComment({ modelId: comment.id }), {
    confirm: { title: options.texts.deleteTitle, content: '是否删除', confirmColor: useThemeStore().sPrimaryColor },
    loader: '正在删除...',
    failure: '操作失败',
    success: '操作成功',
  })

  function drop(comment: MomentComment) {
    if (target.value?.id === comment.id) target.value = undefined
    comments.remove(comment)
    return countAgain()
  }

  /**
   * The comment in the list whose action menu was opened last; undefined if it was the menu of the moment or comment on
   * top of the page.
   */
  const chosen = shallowRef<MomentComment>()

  function openSheet(comment?: MomentComment) {
    chosen.value = comment
    sheet.value?.showPopup()
  }

  async function handleMoreOperation({ type }: { type: Operation }) {
    const comment = chosen.value
    if (type === '评论') answer(comment)
    else if (!comment) await (head.value && options.onHead(type, head.value))
    else if (type === '举报') await options.report(comment)
    else if (await deletion.choose(comment)) await drop(comment)
  }

  return {
    head,
    comments,
    chosen,
    /** The properties of the write bar. */
    writing: reactive({
      placeholder,
      addressee,
      send,
      onSent: sent,
      onDrop: () => (target.value = undefined),
      panel: true,
      refusedText: '当前内容未开放评论',
    }),
    /** The properties of the row that shows a listed comment. */
    rowOf: (comment: MomentComment) => ({
      comment,
      like: () => like(comment),
      onAnswer: () => answer(comment),
      onMore: () => openSheet(comment),
    }),
    answer,
    likeHead,
    openSheet,
    handleMoreOperation,
    /**
     * Asks the user whether to delete a comment, deletes it, and tells the user how that went. Resolves to true only if
     * the backend has confirmed the deletion.
     */
    deleteComment: deletion.choose,
    drop,
  }
}
