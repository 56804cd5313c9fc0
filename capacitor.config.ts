import about from './package.json' with { type: 'json' }

/**
 * The settings of the phone shell around the built app. `npm run phone` makes the projects for Android and iOS with
 * them.
 */
export default {
  // `npm run phone` sets both environment variables from the park's settings.
  appId: process.env.VITE_APP_ID,
  appName: process.env.VITE_APP_NAME,
  webDir: 'dist',
  backgroundColor: '#fafafa',
  // The end of the user agent, by which web pages recognise that the app shows them.
  appendUserAgent: 'VardoClient',
  android: {
    // Lets pictures load from plain http addresses, which the backend's stored files may have.
    allowMixedContent: true,
  },
  ios: {
    // Leaves out `capacitor-native-settings`: it opens the system's settings by private URLs, and the App Store rejects
    // apps that do so.
    includePlugins: Object.keys({ ...about.dependencies, ...about.devDependencies }).filter(
      name => name !== 'capacitor-native-settings',
    ),
  },
  plugins: {
    // Lets the phone send the requests, not the web view: the park's API may allow none from pages of another origin.
    CapacitorHttp: { enabled: true },
    // The app closes the splash screen itself, once its first page is ready.
    SplashScreen: { launchAutoHide: false, showSpinner: true, spinnerColor: '#cda777', backgroundColor: '#fafafa' },
    SystemBars: { style: 'LIGHT', insetsHandling: 'native', initialViewportFitValueHint: 'cover' },
  },
}
