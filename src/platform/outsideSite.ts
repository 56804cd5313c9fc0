import { succeeds } from './errors'
import { pause } from './painting'

interface SiteLook {
  title: string
  barColor: string
  hasHomeButton?: boolean
}

interface SiteEvents {
  /** The user went back, or the site closed itself: it is gone already. */
  left: () => void
  home: () => void
  message: (data: unknown) => void
  /** A shell that is older than these pages has no such view. */
  failed: () => void
}

/** The phone names the view beside what the site has posted. */
const readMessage = ({ id: _id, detail, rawMessage, ...message }: Record<string, unknown>) =>
  detail ?? rawMessage ?? message

/** iOS closes no view that it is still opening, and opens none above one that is to close. */
let formerIsClosed: Promise<unknown> = Promise.resolve()

async function openView(url: string, { title, barColor, hasHomeButton }: SiteLook, on: SiteEvents) {
  await formerIsClosed
  const { BackgroundColor, InAppBrowser, InvisibilityMode } = await import('@capgo/inappbrowser')
  const { id: first } = await InAppBrowser.openWebView({
    url,
    // An empty title would show the address.
    title: title || ' ',
    toolbarColor: barColor,
    showArrow: true,
    ...(hasHomeButton && {
      buttonNearDone: {
        ios: { iconType: 'sf-symbol', icon: 'house' },
        android: { iconType: 'asset', icon: 'static/images/home/site_home.svg' },
      },
    }),
    backgroundColor: BackgroundColor.WHITE,
    enabledSafeBottomMargin: true,
    // Hidden, the site keeps its size, and with it the place where the user was.
    invisibilityMode: InvisibilityMode.FAKE_VISIBLE,
    openBlankTargetInWebView: true,
    // Android's back key goes back inside the site first.
    activeNativeNavigationForWebview: true,
    // It ends with the name by which sites know the app.
    headers: { 'User-Agent': navigator.userAgent },
  })
  const isOpened = pause(1000)
  // Windows that the site opens lie above its first one, and end with it.
  const views = new Set([first])
  const isOurs = ({ id = '' }: { id?: string }) => views.has(id)
  const listeners = [
    InAppBrowser.addListener(
      'popupWindowOpened',
      ({ id, parentId }) => void (isOurs({ id: parentId }) && views.add(id)),
    ),
    InAppBrowser.addListener('messageFromWebview', event => isOurs(event) && on.message(readMessage(event))),
    InAppBrowser.addListener('buttonNearDoneClick', event => isOurs(event) && on.home()),
    InAppBrowser.addListener('closeEvent', ({ id = '' }) => void (views.delete(id) && id === first && on.left())),
  ]
  // The last one first: iOS closes none that another lies above.
  const tell = (method: 'show' | 'hide' | 'close') =>
    Promise.all([...views].reverse().map(id => succeeds(() => InAppBrowser[method]({ id, isAnimated: false }))))
  return {
    tell,
    async close() {
      for (const listener of listeners) void listener.then(({ remove }) => remove())
      void tell('hide')
      await isOpened
      await tell('close')
    },
  }
}

/**
 * Shows an outside site in a web view of the phone's own: the site keeps its session there, hands over to other apps,
 * and finds nothing of this one. It covers the whole screen and has a bar of its own, since below the app's bar Android
 * leaves a gap and iOS paints that bar over.
 */
export function openSite(url: string, look: SiteLook, on: SiteEvents) {
  const view = openView(url, look, on).catch(error => {
    console.warn('no web view for a site', error)
    on.failed()
  })
  return {
    setShown: (isShown: boolean) => void view.then(opened => opened?.tell(isShown ? 'show' : 'hide')),
    close: () => {
      formerIsClosed = view.then(opened => opened?.close())
    },
  }
}
