/**
 * The records that pages send each other, by message name. Each feature adds its own in `src/common/messages`:
 *
 *   declare module '@/platform/messages' {
 *     interface PageMessages { channel2_news_detail: TenantAnnouncement }
 *   }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageMessages {}

/**
 * Events that are sent to every listener in the app, by event name. Each feature adds its own in `src/common/messages`,
 * in the same way as its `PageMessages`.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppEvents {}

export type MessageName = keyof PageMessages & string
export type AppEventName = keyof AppEvents & string

export type Listener<Payload> = (payload: Payload) => void
export type MessageListeners = { [Name in MessageName]?: Listener<PageMessages[Name]> }

/**
 * Makes a deep copy of plain data. A page gets such a copy of what another page sends, so that its changes do not reach
 * the sender's record.
 */
export function copyOf<Value>(value: Value): Value {
  return value === undefined ? value : JSON.parse(JSON.stringify(value))
}
