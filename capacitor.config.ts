import about from './package.json' with { type: 'json' }

/** The phone shell around the built app; `npm run phone` makes the projects for Android and iOS with it. */
export default {
  // Settings of the park, which the command hands over.
  appId: process.env.VITE_APP_ID,
  appName: process.env.VITE_APP_NAME,
  webDir: 'dist',
  backgroundColor: '#fafafa',
  // Outside pages know the app by this ending.
  appendUserAgent: 'VardoClient',
  android: {
    // The backend hands out stored files at an http address.
    allowMixedContent: true,
  },
  ios: {
    // All but one: it knows the system's pages by private addresses, for which stores refuse an app.
    includePlugins: Object.keys({ ...about.dependencies, ...about.devDependencies }).filter(
      name => name !== 'capacitor-native-settings',
    ),
  },
  plugins: {
    // Requests go through the phone's own network: the park's API knows no browsers from other addresses.
    CapacitorHttp: { enabled: true },
    // Closed by the first page that is ready.
    SplashScreen: { launchAutoHide: false, showSpinner: true, spinnerColor: '#cda777', backgroundColor: '#fafafa' },
    SystemBars: { style: 'LIGHT', insetsHandling: 'native', initialViewportFitValueHint: 'cover' },
  },
}
