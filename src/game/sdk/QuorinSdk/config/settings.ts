import { EPlatform } from '../EPlatform';

/**
 * The settings of a build. Each one is read from the environment variable in its line when the game is built, or has
 * its default value. A feature whose address or secret is empty is switched off. A build is made for a single host, so
 * each setting has only one value. Always write out the full name of a variable, because otherwise the script would
 * contain all environment variables of the build machine.
 */
const text = (value: string | undefined, defaultValue = ''): string => value ?? defaultValue;

/** Placeholder for hosts that require the id of an ad unit, but don't distinguish between ids. */
const PLACEHOLDER_AD_UNIT = '000';

export const settings = {
  /** The host that the build is made for, as a name in `EPlatform`. */
  platform: EPlatform[text(import.meta.env?.VITE_PLATFORM, 'WEB_DEV') as keyof typeof EPlatform],

  /** The name and version (three numbers) under which the backend server knows this build. */
  appName: text(import.meta.env?.VITE_APP_NAME, 'mokw'),
  appVersion: text(import.meta.env?.VITE_APP_VERSION, '1.0.0'),

  /** Origins of the backend services, without a trailing "/". */
  gameApi: text(import.meta.env?.VITE_GAME_API),
  openApi: text(import.meta.env?.VITE_OPEN_API),
  ipLookup: text(import.meta.env?.VITE_IP_LOOKUP),
  sourceApi: text(import.meta.env?.VITE_SOURCE_API),
  /**
   * Origin of a static server with the images and sounds of the puzzles. If empty, they are part of the game. The
   * server must provide the content of `assets/art/texture` (as `texture/….png` or `.jpg`) and of `assets/audio` (as
   * `audio/….mp3`) below `/qz_webview/brain_level_asset_depository/`. A skeleton is stored as
   * `spine/<folder>/<name>.json` in the format `SkeletonRig`, next to the `.png` images that its slots refer to.
   */
  levelAssets: text(import.meta.env?.VITE_LEVEL_ASSETS),

  /** Signs the data that is written to the cloud save. */
  cloudSaveSecret: text(import.meta.env?.VITE_CLOUD_SAVE_SECRET),
  /** Signs the reports about user acquisition. */
  reportSecret: text(import.meta.env?.VITE_REPORT_SECRET),
  /** The build's id at the open API, and the secret that signs its requests. */
  openApiId: text(import.meta.env?.VITE_OPEN_API_ID),
  openApiSecret: text(import.meta.env?.VITE_OPEN_API_SECRET),
  /** The name under which texts are sent to the content check. */
  textCheckName: text(import.meta.env?.VITE_TEXT_CHECK_NAME),
  /** The project's id at the analytics service, and the address that receives the analytics events. */
  analyticsId: text(import.meta.env?.VITE_ANALYTICS_ID),
  analyticsApi: text(import.meta.env?.VITE_ANALYTICS_API),

  /** The game's id at its host, and the host's ad units. Several units for rewarded ads can be separated by ",". */
  hostAppId: text(import.meta.env?.VITE_HOST_APP_ID, PLACEHOLDER_AD_UNIT),
  videoUnits: text(import.meta.env?.VITE_VIDEO_UNITS, PLACEHOLDER_AD_UNIT).split(','),
  fullVideoUnit: text(import.meta.env?.VITE_FULL_VIDEO_UNIT, PLACEHOLDER_AD_UNIT),
  bannerUnit: text(import.meta.env?.VITE_BANNER_UNIT, PLACEHOLDER_AD_UNIT),
  interstitialUnit: text(import.meta.env?.VITE_INTERSTITIAL_UNIT, PLACEHOLDER_AD_UNIT),
  splashUnit: text(import.meta.env?.VITE_SPLASH_UNIT, PLACEHOLDER_AD_UNIT),
  feedUnit: text(import.meta.env?.VITE_FEED_UNIT, PLACEHOLDER_AD_UNIT),
  boxUnit: text(import.meta.env?.VITE_BOX_UNIT, PLACEHOLDER_AD_UNIT),

  /** For the host's social features: the feed content and the message that the player can subscribe to. */
  feedContent: text(import.meta.env?.VITE_FEED_CONTENT),
  messageTemplate: text(import.meta.env?.VITE_MESSAGE_TEMPLATE),
  /** The main class of the Android app shell. */
  androidClass: text(import.meta.env?.VITE_ANDROID_CLASS, 'AppActivity'),
  /** The address of the card service, and its address for test builds. */
  cardApi: text(import.meta.env?.VITE_CARD_API),
  cardTestApi: text(import.meta.env?.VITE_CARD_TEST_API),

  /** Legal notices below the loading bar: the copyright holder of the software, and the website's filing number. */
  rightsHolder: text(import.meta.env?.VITE_RIGHTS_HOLDER),
  filingNumber: text(import.meta.env?.VITE_FILING_NUMBER),
  /** Addresses of the privacy policy and the terms of use. */
  privacyPage: text(import.meta.env?.VITE_PRIVACY_PAGE),
  agreementPage: text(import.meta.env?.VITE_AGREEMENT_PAGE),
};

/** Properties of a mini-game package. Only the build reads them. */
export const packaging = {
  /** The name that players see. It may have at most six Chinese characters. */
  gameName: text(import.meta.env?.VITE_GAME_NAME, '长龙短剑'),
  /** The id under which the app is installed on phones. */
  packageName: text(import.meta.env?.VITE_PACKAGE_NAME, 'com.example.game'),
  /** Path of a square image. If empty, the game's own icon is used. */
  gameIcon: text(import.meta.env?.VITE_GAME_ICON),
};
