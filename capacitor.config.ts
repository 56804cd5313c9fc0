import about from './package.json' with { type: 'json' }

/** The phone shell around the built app; `npm run phone` makes the projects for Android and iOS with it. */
export default {
  // `npm run phone` passes these settings of the park.
  appId: process.env.VITE_APP_ID,
  appName: process.env.VITE_APP_NAME,
  webDir: 'dist',
  backgroundColor: '#fafafa',
  // Web pages that the app shows recognise it by this end of the user agent.
  appendUserAgent: 'VardoClient',
  android: {
    // Lets pictures load from http addresses, which the backend's stored files have.
    allowMixedContent: true,
  },
  ios: {
    // Leaves out a plugin that opens system settings by private addresses: the App Store would refuse the app.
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
