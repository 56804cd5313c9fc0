const env = import.meta.env as Record<string, string | undefined>

const withoutSlash = (address = '') => address.replace(/\/+$/, '')

/** Address of the local backend for the phone app; empty in a browser, which gets the app from that backend. */
const localBackend = withoutSlash(env.VITE_LOCAL_BACKEND)

/** A page of an outside service, as the local backend plays it. */
const site = (name: string) => (__FOR_LOCAL_BACKEND__ ? `${localBackend || location.origin}/sandbox/site/${name}` : '')

/**
 * Everything that differs between deployments, read when the app is built: `VITE_API_BASE_URL=... npm run build`, or a
 * `.env.park`. The defaults suit the local backend. With any other, an outside service that is not set stays empty:
 * ask `isSetUp` before using it.
 */
export const settings = {
  /** The app's ID on phones and in the stores: once it is published, it can never have another. */
  appId: env.VITE_APP_ID || 'cn.kestrine.plus',
  appName: env.VITE_APP_NAME || 'Kestrine+',

  /** Address of the customer API, or a path on the app's own host. */
  apiBaseUrl: withoutSlash(env.VITE_API_BASE_URL || `${localBackend}/customer`),
  /** The parking service, a backend of its own; its requests add "/parking-api". */
  parkingApiUrl: withoutSlash(
    env.VITE_PARKING_API_URL ?? (__FOR_LOCAL_BACKEND__ ? localBackend || location.origin : ''),
  ),
  /** Chosen for users who have no area yet; the only area with the menus of version 3.0. */
  defaultAreaCode: env.VITE_DEFAULT_AREA_CODE ?? '7412003149286989825',
  /** What the field for a plate starts with: the region of most of the park's cars. */
  platePrefix: env.VITE_PLATE_PREFIX ?? '粤B',

  /** Raster tiles with {z}, {x} and {y}; without them maps show their markers on a plain ground. */
  mapTiles: env.VITE_MAP_TILES ?? '',
  /** Names the places near a position; asked by POST with {latitude, longitude}, nearest first. */
  placeService: env.VITE_PLACE_SERVICE ?? (__FOR_LOCAL_BACKEND__ ? `${localBackend}/sandbox/places` : ''),
  /** Whether pages may sort and label places by the distance from the user. */
  usesPosition: env.VITE_USES_POSITION ? env.VITE_USES_POSITION === 'true' : __FOR_LOCAL_BACKEND__,

  appStoreUrl: env.VITE_APP_STORE_URL ?? site('app-store'),
  /** Public key (ECDSA P-256, SPKI in Base64) that packages must be signed for; without it the app takes no update. */
  updateKey: env.VITE_UPDATE_KEY ?? '',

  /** Host of the pictures of the slide check; without it they have a plain ground. */
  pictureServer: withoutSlash(env.VITE_PICTURE_SERVER),

  /** The AR navigation, its `ctx` token included. */
  arPageUrl: env.VITE_AR_PAGE_URL ?? site('ar'),
  parkingSiteUrl: withoutSlash(env.VITE_PARKING_SITE_URL ?? site('parking')),
  parkingLinkKey: env.VITE_PARKING_LINK_KEY ?? (__FOR_LOCAL_BACKEND__ ? 'local0parking0link0key' : ''),
  canteenSiteUrl: withoutSlash(env.VITE_CANTEEN_SITE_URL ?? site('canteen')),
  /** The park's number at the parking and canteen services, 6 digits. */
  customerNumber: env.VITE_CUSTOMER_NUMBER ?? (__FOR_LOCAL_BACKEND__ ? '100000' : ''),
  /** Which car parks the occupancy list asks for. */
  carParkSelector: env.VITE_CAR_PARK_SELECTOR ?? '1111',
  itineraryCardUrl: env.VITE_ITINERARY_CARD_URL ?? site('itinerary-card#/login'),
  /** The animated picture of the pull page; without it the page shows a still one. */
  pullPictureUrl: env.VITE_PULL_PICTURE_URL ?? '',
  /** The paper form of the ferry discount, a document on the park's administration server. */
  ferryFormUrl: env.VITE_FERRY_FORM_URL ?? site('adminapi/file/smart-showFile/ferry-discount.rtf'),
  /** Who runs the app: on the login page and in the agreements. */
  operatorName: env.VITE_OPERATOR_NAME ?? (__FOR_LOCAL_BACKEND__ ? '云谷园区运营有限公司' : ''),
  contactMail: env.VITE_CONTACT_MAIL ?? (__FOR_LOCAL_BACKEND__ ? 'service@example.com' : ''),
  /** The number under which the app is registered with the national authority, and the authority's site. */
  filingNumber: env.VITE_FILING_NUMBER ?? (__FOR_LOCAL_BACKEND__ ? '粤ICP备00000000号-1A' : ''),
  filingSiteUrl: env.VITE_FILING_SITE_URL ?? site('filing'),
} as const
