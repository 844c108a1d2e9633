import { EPlatform } from '../EPlatform';

/**
 * Returns the value of an environment variable, or the default value if the variable isn't set. Always write out the
 * full name of the variable. Otherwise, the built script would contain all environment variables of the build machine.
 */
const text = (value: string | undefined, defaultValue = ''): string => value ?? defaultValue;

/** Placeholder for platforms that require an ad unit, but don't distinguish between ad units. */
const PLACEHOLDER_AD_UNIT_ID = '000';

/**
 * The settings of a build. They are read from environment variables when the game is built. A build is made for a
 * single platform, so each setting has only one value. If an address or a secret is empty, the feature that needs it is
 * disabled.
 */
export const buildSettings = {
  /** The platform for which the game is built. The environment variable contains the name of an `EPlatform` member. */
  platform: EPlatform[text(import.meta.env?.VITE_PLATFORM, 'WEB_DEV') as keyof typeof EPlatform],

  /** The app name that this build sends to the backend server. */
  appName: text(import.meta.env?.VITE_APP_NAME, 'mokw'),
  /** The version that this build sends to the backend server. It consists of three numbers. */
  appVersion: text(import.meta.env?.VITE_APP_VERSION, '1.0.0'),

  /** Origin of the backend server, without a "/" at the end. */
  gameApi: text(import.meta.env?.VITE_GAME_API),
  /** Origin of the open API, which is used to recognise testers. */
  openApi: text(import.meta.env?.VITE_OPEN_API),
  /** Address of the service that returns the player's IP address. The game doesn't use it yet. */
  ipLookup: text(import.meta.env?.VITE_IP_LOOKUP),
  /** Origin of another server, which the game doesn't use yet. */
  sourceApi: text(import.meta.env?.VITE_SOURCE_API),
  /**
   * Origin of a static server for the images and sounds of the puzzles. If empty, they are included in the build.
   *
   * The server must provide the content of `assets/art/texture` (as `texture/….png` or `.jpg`) and of `assets/audio`
   * (as `audio/….mp3`) below `/qz_webview/brain_level_asset_depository/`. A skeleton is stored as
   * `spine/<folder>/<name>.json` in the format `SkeletonRig`, next to the `.png` images that its slots refer to.
   */
  levelAssets: text(import.meta.env?.VITE_LEVEL_ASSETS),

  /** Secret that signs the data for the cloud save. */
  cloudSaveSecret: text(import.meta.env?.VITE_CLOUD_SAVE_SECRET),
  /** Secret that signs the reports about advertising and online time. */
  reportSecret: text(import.meta.env?.VITE_REPORT_SECRET),
  /** The game's ID in the open API. */
  openApiId: text(import.meta.env?.VITE_OPEN_API_ID),
  /** Secret that signs the requests to the open API. */
  openApiSecret: text(import.meta.env?.VITE_OPEN_API_SECRET),
  /** App name that is sent to the service that checks players' texts. The game doesn't use it yet. */
  textCheckName: text(import.meta.env?.VITE_TEXT_CHECK_NAME),
  /** The project's ID at the analytics service. */
  analyticsId: text(import.meta.env?.VITE_ANALYTICS_ID),
  /** Address that receives the analytics events. */
  analyticsApi: text(import.meta.env?.VITE_ANALYTICS_API),

  /** The game's app ID on its platform. */
  platformAppId: text(import.meta.env?.VITE_HOST_APP_ID, PLACEHOLDER_AD_UNIT_ID),
  /** Ad units for rewarded ads, separated by commas. */
  rewardedAdUnits: text(import.meta.env?.VITE_VIDEO_UNITS, PLACEHOLDER_AD_UNIT_ID).split(','),
  fullVideoAdUnit: text(import.meta.env?.VITE_FULL_VIDEO_UNIT, PLACEHOLDER_AD_UNIT_ID),
  bannerAdUnit: text(import.meta.env?.VITE_BANNER_UNIT, PLACEHOLDER_AD_UNIT_ID),
  interstitialAdUnit: text(import.meta.env?.VITE_INTERSTITIAL_UNIT, PLACEHOLDER_AD_UNIT_ID),
  splashAdUnit: text(import.meta.env?.VITE_SPLASH_UNIT, PLACEHOLDER_AD_UNIT_ID),
  feedAdUnit: text(import.meta.env?.VITE_FEED_UNIT, PLACEHOLDER_AD_UNIT_ID),
  appBoxAdUnit: text(import.meta.env?.VITE_BOX_UNIT, PLACEHOLDER_AD_UNIT_ID),

  /** ID of the content that players can subscribe to in the platform's feed. */
  feedContentId: text(import.meta.env?.VITE_FEED_CONTENT),
  /** ID of the message template that players can subscribe to. */
  messageTemplateId: text(import.meta.env?.VITE_MESSAGE_TEMPLATE),
  /** The class of the Android app shell whose methods the game calls. */
  androidShellClass: text(import.meta.env?.VITE_ANDROID_CLASS, 'AppActivity'),
  /** Address of the card service, a separate server that the game doesn't use yet. */
  cardApi: text(import.meta.env?.VITE_CARD_API),
  /** Address of the card service for test builds. */
  cardTestApi: text(import.meta.env?.VITE_CARD_TEST_API),

  /** The copyright holder of the software, shown below the loading bar. */
  rightsHolder: text(import.meta.env?.VITE_RIGHTS_HOLDER),
  /** The official registration number of the website, shown below the loading bar. */
  filingNumber: text(import.meta.env?.VITE_FILING_NUMBER),
  /** Address of the privacy policy. */
  privacyPage: text(import.meta.env?.VITE_PRIVACY_PAGE),
  /** Address of the terms of use. */
  agreementPage: text(import.meta.env?.VITE_AGREEMENT_PAGE),
};

/** Properties of a mini-app package. Only the build script reads them. */
export const packageInfo = {
  /** The name that players see. It may have at most six Chinese characters. */
  gameName: text(import.meta.env?.VITE_GAME_NAME, '长龙短剑'),
  /** The ID that phones use for the installed app. */
  packageName: text(import.meta.env?.VITE_PACKAGE_NAME, 'com.example.game'),
  /** Path of a square image. If empty, the game's own icon is used. */
  gameIcon: text(import.meta.env?.VITE_GAME_ICON),
};
