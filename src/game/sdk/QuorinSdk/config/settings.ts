import { EPlatform } from '../EPlatform';

/**
 * The settings of a build. Each comes from the environment variable named in its line when the game is built; without
 * one the default stands. A feature whose address or secret is empty is switched off. A build serves one host, so there
 * is one value of each. Variables are read by their whole names, or the script would carry all that the building machine
 * has.
 */
const text = (value: string | undefined, standard = ''): string => value ?? standard;

/** Ad units that a host needs but doesn't tell apart. */
const ANY_UNIT = '000';

export const settings = {
  /** The host that the build is for, by its name in `EPlatform`. */
  platform: EPlatform[text(import.meta.env?.VITE_PLATFORM, 'WEB_DEV') as keyof typeof EPlatform],

  /** Under which name and version (three numbers) the back office knows this build. */
  appName: text(import.meta.env?.VITE_APP_NAME, 'mokw'),
  appVersion: text(import.meta.env?.VITE_APP_VERSION, '1.0.0'),

  /** Origins of the back office's services, without a closing "/". */
  gameApi: text(import.meta.env?.VITE_GAME_API),
  openApi: text(import.meta.env?.VITE_OPEN_API),
  ipLookup: text(import.meta.env?.VITE_IP_LOOKUP),
  sourceApi: text(import.meta.env?.VITE_SOURCE_API),
  /**
   * Origin of a static host with the puzzles' art and sounds; without one they come with the game. Below
   * `/qz_webview/brain_level_asset_depository/` it has to hold what lies in `assets/art/texture` (as `texture/….png` or
   * `.jpg`) and in `assets/audio` (as `audio/….mp3`). A figure is `spine/<folder>/<name>.json`, a `SkeletonRig`; the
   * pictures that its slots name lie beside it as `.png`.
   */
  levelAssets: text(import.meta.env?.VITE_LEVEL_ASSETS),

  /** Signs what is written into the cloud save. */
  cloudSaveSecret: text(import.meta.env?.VITE_CLOUD_SAVE_SECRET),
  /** Signs acquisition reports. */
  reportSecret: text(import.meta.env?.VITE_REPORT_SECRET),
  /** The build's id at the open API, and what signs its requests. */
  openApiId: text(import.meta.env?.VITE_OPEN_API_ID),
  openApiSecret: text(import.meta.env?.VITE_OPEN_API_SECRET),
  /** The name under which texts are checked. */
  textCheckName: text(import.meta.env?.VITE_TEXT_CHECK_NAME),
  /** The project at the analytics service, and the address that takes what the players do. */
  analyticsId: text(import.meta.env?.VITE_ANALYTICS_ID),
  analyticsApi: text(import.meta.env?.VITE_ANALYTICS_API),

  /** The game's id at its host, and the host's ad units; rewarded videos may have several, with "," between them. */
  hostAppId: text(import.meta.env?.VITE_HOST_APP_ID, ANY_UNIT),
  videoUnits: text(import.meta.env?.VITE_VIDEO_UNITS, ANY_UNIT).split(','),
  fullVideoUnit: text(import.meta.env?.VITE_FULL_VIDEO_UNIT, ANY_UNIT),
  bannerUnit: text(import.meta.env?.VITE_BANNER_UNIT, ANY_UNIT),
  interstitialUnit: text(import.meta.env?.VITE_INTERSTITIAL_UNIT, ANY_UNIT),
  splashUnit: text(import.meta.env?.VITE_SPLASH_UNIT, ANY_UNIT),
  feedUnit: text(import.meta.env?.VITE_FEED_UNIT, ANY_UNIT),
  boxUnit: text(import.meta.env?.VITE_BOX_UNIT, ANY_UNIT),

  /** At their host: what the player can follow in the feed, and the message that he can subscribe to. */
  feedContent: text(import.meta.env?.VITE_FEED_CONTENT),
  messageTemplate: text(import.meta.env?.VITE_MESSAGE_TEMPLATE),
  /** The main class of the Android app shell. */
  androidClass: text(import.meta.env?.VITE_ANDROID_CLASS, 'AppActivity'),
  /** The card service, and the one for test builds. */
  cardApi: text(import.meta.env?.VITE_CARD_API),
  cardTestApi: text(import.meta.env?.VITE_CARD_TEST_API),

  /** Legal lines under the loading bar: the holder of the software's rights, and the site's filing number. */
  rightsHolder: text(import.meta.env?.VITE_RIGHTS_HOLDER),
  filingNumber: text(import.meta.env?.VITE_FILING_NUMBER),
  /** Addresses of the pages on privacy and on the terms of use. */
  privacyPage: text(import.meta.env?.VITE_PRIVACY_PAGE),
  agreementPage: text(import.meta.env?.VITE_AGREEMENT_PAGE),
};

/** What a mini-game's package says of itself. Only the build reads it. */
export const packaging = {
  /** The name that players read: of six Chinese characters at most. */
  gameName: text(import.meta.env?.VITE_GAME_NAME, '长龙短剑'),
  /** Under which phones know it. */
  packageName: text(import.meta.env?.VITE_PACKAGE_NAME, 'com.example.game'),
  /** Path of a square picture; without one, the game's own icon. */
  gameIcon: text(import.meta.env?.VITE_GAME_ICON),
};
