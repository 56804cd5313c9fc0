const env = import.meta.env as Record<string, string | undefined>

const withoutSlash = (address = '') => address.replace(/\/+$/, '')

/**
 * Address of the local backend in a phone app that is built to use it, otherwise empty. A browser needs no address,
 * since it loads the app from that backend.
 */
const localBackend = withoutSlash(env.VITE_LOCAL_BACKEND)

/** The address of a page by which the local backend stands in for an outside service; empty in a build for a park. */
const site = (name: string) => (__FOR_LOCAL_BACKEND__ ? `${localBackend || location.origin}/sandbox/site/${name}` : '')

/**
 * The settings of a deployment, which the build reads from the environment (`VITE_API_BASE_URL=... npm run build`) or
 * from the file `.env.park`. If a park has not set the address of an outside service, that address is empty: check it
 * with `isSetUp` before you open it.
 */
export const settings = {
  /** The app's ID on phones and in the stores. It cannot change once the app is published. */
  appId: env.VITE_APP_ID || 'cn.kestrine.plus',
  appName: env.VITE_APP_NAME || 'Kestrine+',

  /** Address of the park's backend. If the app is only for browsers, a path on the app's own host is enough. */
  apiBaseUrl: withoutSlash(env.VITE_API_BASE_URL || `${localBackend}/customer`),
  /** Address of the parking service, which is a backend of its own; requests add "/parking-api" to it. */
  parkingApiUrl: withoutSlash(
    env.VITE_PARKING_API_URL ?? (__FOR_LOCAL_BACKEND__ ? localBackend || location.origin : ''),
  ),
  /**
   * Code of the area that is chosen for users who have none yet. Only for this area does the app request the menus of
   * version 3.0; for all others, it requests those of version 2.0.
   */
  defaultAreaCode: env.VITE_DEFAULT_AREA_CODE ?? '7412003149286989825',
  /** What the field for a plate starts with: the region of most of the park's cars. */
  platePrefix: env.VITE_PLATE_PREFIX ?? '粤B',

  /**
   * Address of the map's pictures, with {z}, {x} and {y}. Without it, maps show their markers on a made-up street
   * pattern.
   */
  mapTiles: env.VITE_MAP_TILES ?? '',
  /**
   * Address of the service that lists the places near a position, the nearest first. It gets {latitude, longitude} by
   * POST.
   */
  placeService: env.VITE_PLACE_SERVICE ?? (__FOR_LOCAL_BACKEND__ ? `${localBackend}/sandbox/places` : ''),
  /** Whether the lists of shops and services near the park show how far each one is from the user. */
  usesPosition: env.VITE_USES_POSITION ? env.VITE_USES_POSITION === 'true' : __FOR_LOCAL_BACKEND__,

  appStoreUrl: env.VITE_APP_STORE_URL ?? site('app-store'),
  /**
   * Public key (ECDSA P-256, SPKI in Base64) for the signatures of update packages. Without it, the app installs none.
   */
  updateKey: env.VITE_UPDATE_KEY ?? '',

  /**
   * Address of the server with the pictures for the sliding puzzle (`vardo-slide-code`). Without it, the puzzle shows a
   * colour gradient instead.
   */
  pictureServer: withoutSlash(env.VITE_PICTURE_SERVER),

  /**
   * Address of the site for AR navigation. It must include the site's token, `ctx`: the app adds nothing to the
   * address.
   */
  arPageUrl: env.VITE_AR_PAGE_URL ?? site('ar'),
  parkingSiteUrl: withoutSlash(env.VITE_PARKING_SITE_URL ?? site('parking')),
  parkingLinkKey: env.VITE_PARKING_LINK_KEY ?? (__FOR_LOCAL_BACKEND__ ? 'local0parking0link0key' : ''),
  canteenSiteUrl: withoutSlash(env.VITE_CANTEEN_SITE_URL ?? site('canteen')),
  /** The park's number at the parking and canteen services; it has 6 digits. */
  customerNumber: env.VITE_CUSTOMER_NUMBER ?? (__FOR_LOCAL_BACKEND__ ? '100000' : ''),
  /** Selects the car parks whose free spaces the app shows (`sysParkingId` of the request). */
  carParkSelector: env.VITE_CAR_PARK_SELECTOR ?? '1111',
  itineraryCardUrl: env.VITE_ITINERARY_CARD_URL ?? site('itinerary-card#/login'),
  /** Address of the animated picture on the page `zone/test/pull-page`. Without it, the page shows a still one. */
  pullPictureUrl: env.VITE_PULL_PICTURE_URL ?? '',
  /** Address of the paper form for the ferry discount, a document on the park's administration server. */
  ferryFormUrl: env.VITE_FERRY_FORM_URL ?? site('adminapi/file/smart-showFile/ferry-discount.rtf'),
  /** The company that runs the app. Its name is on the sign-in page and in the agreements. */
  operatorName: env.VITE_OPERATOR_NAME ?? (__FOR_LOCAL_BACKEND__ ? '云谷园区运营有限公司' : ''),
  contactMail: env.VITE_CONTACT_MAIL ?? (__FOR_LOCAL_BACKEND__ ? 'service@example.com' : ''),
  /** The number under which the app is registered with the national authority. */
  filingNumber: env.VITE_FILING_NUMBER ?? (__FOR_LOCAL_BACKEND__ ? '粤ICP备00000000号-1A' : ''),
  /** Address of the site on which users can look up the filing number. */
  filingSiteUrl: env.VITE_FILING_SITE_URL ?? site('filing'),
} as const
