/**
 * What pages say to each other, by channel name. Each feature adds its own names in `src/common/messages`:
 *
 *   declare module '@/platform/messages' {
 *     interface PageMessages { channel2_news_detail: TenantAnnouncement }
 *   }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageMessages {}

/** Events that reach every listener in the app. Features add their own names here, as to `PageMessages`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppEvents {}

export type MessageName = keyof PageMessages & string
export type AppEventName = keyof AppEvents & string

export type Listener<Payload> = (payload: Payload) => void
export type MessageListeners = { [Name in MessageName]?: Listener<PageMessages[Name]> }

/** Payloads travel as copies: a page that changes its record never changes the opener's. */
export function copyOf<Value>(value: Value): Value {
  return value === undefined ? value : JSON.parse(JSON.stringify(value))
}
