import { succeeds } from './errors'
import { pause } from './painting'

interface SiteLook {
  title: string
  barColor: string
  hasHomeButton?: boolean
}

interface SiteEvents {
  /** Called when the user or the site itself has closed the site's view. */
  left: () => void
  home: () => void
  message: (data: unknown) => void
  /**
   * Called when the site's view did not open, for example because the installed app is older than these pages and lacks
   * the plugin for such views.
   */
  failed: () => void
}

/**
 * The message that a site has posted. The plugin passes a text on as `rawMessage`; if the message is an object, the
 * plugin adds the view's `id` to it. Sites that follow the plugin's guide wrap their message in `detail`.
 */
const readMessage = ({ id: _id, detail, rawMessage, ...message }: Record<string, unknown>) =>
  detail ?? rawMessage ?? message

/**
 * Settles when the previous site has closed. The next site waits for that, since iOS opens no view above a closing one.
 * Closing may take a second: iOS cannot close a view that is still opening.
 */
let formerIsClosed: Promise<unknown> = Promise.resolve()

async function openView(url: string, { title, barColor, hasHomeButton }: SiteLook, on: SiteEvents) {
  await formerIsClosed
  const { BackgroundColor, InAppBrowser, InvisibilityMode } = await import('@capgo/inappbrowser')
  const { id: first } = await InAppBrowser.openWebView({
    url,
    // Use a blank for an empty title: otherwise the view would show the site's address.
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
    // Keeps the hidden site at its full size: made smaller, it would scroll to another place.
    invisibilityMode: InvisibilityMode.FAKE_VISIBLE,
    openBlankTargetInWebView: true,
    // Lets Android's back key go back inside the site first.
    activeNativeNavigationForWebview: true,
    // The app's own user agent: partner sites recognise the app by the name at its end.
    headers: { 'User-Agent': navigator.userAgent },
  })
  const isOpened = pause(1000)
  // The site's first window and those that it opens, which are hidden and closed together with it.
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
  // Begin with the newest view: iOS cannot close a view that lies below another one.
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
 * Shows an outside site in a native web view, where it can keep the user signed in and open other apps, but not read
 * this app's data. The view fills the screen, since neither Android nor iOS shows it correctly below the app's title
 * bar.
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
