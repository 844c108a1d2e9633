/*
 * Assigns the app ID and the ad units of this build to platforms. The values come from
 * `buildSettings`, so all platforms in a list share the one value that the build was configured
 * with. If the environment variable isn't set, that value is the placeholder '000', so an entry in
 * a list doesn't prove that a real ad unit exists.
 */
import { EPlatform } from '../EPlatform';
import { createPlatformMap } from './PlatformMap';
import { buildSettings } from './settings';

/**
 * An enum with the single member `Web = 0` has the values 'Web' and 0, because TypeScript adds the
 * reverse mapping. The filter drops the names.
 */
const ALL_PLATFORMS = Object.values(EPlatform).filter(
  (value): value is EPlatform => typeof value === 'number',
);

/** Platforms that have no app ID and no ad units for the game yet. */
const PLATFORMS_WITHOUT_APP_ID = [EPlatform.UC_MICRO, EPlatform.ANDROID_233NXH];

/**
 * The platforms in `missing` are left out in addition to `PLATFORMS_WITHOUT_APP_ID`. Without
 * further arguments, as for `VideoIdList`, only those two are left out.
 */
const createMapForPlatformsWithAppId = <T>(value: T, ...missing: EPlatform[]) =>
  createPlatformMap(
    value,
    ...ALL_PLATFORMS.filter(
      (platform) => !PLATFORMS_WITHOUT_APP_ID.includes(platform) && !missing.includes(platform),
    ),
  );

/** The game's app ID on each platform. */
export const AppIdList = createMapForPlatformsWithAppId(buildSettings.platformAppId, EPlatform.MEIZU_MICRO);

export const BannerIdList = createMapForPlatformsWithAppId(
  { 0: buildSettings.bannerAdUnit },
  EPlatform.XIAOMI_MICRO,
  EPlatform.KWAI_MICRO,
  EPlatform.MEIZU_MICRO,
  EPlatform.AMZ_ANDROID,
);

/** Ad units for rewarded ads. */
export const VideoIdList = createMapForPlatformsWithAppId(buildSettings.rewardedAdUnits);

export const FullVideoIdList = createMapForPlatformsWithAppId(
  buildSettings.fullVideoAdUnit,
  EPlatform.BAIDU,
  EPlatform.QTT_GAME,
  EPlatform.JKW_GAME,
  EPlatform.VIVO_MICRO,
  EPlatform.XIAOMI_MICRO,
  EPlatform.KWAI_MICRO,
);

/**
 * ANDROID_233 must be named here, because `PLATFORMS_WITHOUT_APP_ID` contains only ANDROID_233NXH.
 */
export const InsterIdList = createMapForPlatformsWithAppId(
  buildSettings.interstitialAdUnit,
  EPlatform.BAIDU,
  EPlatform.XIAOMI_ANDROID,
  EPlatform.GOOGLE_ANDROID,
  EPlatform.XIAOMI_MICRO,
  EPlatform.MEIZU_MICRO,
  EPlatform.HYKB_ANDROID,
  EPlatform.ANDROID_233,
  EPlatform.AMZ_ANDROID,
);

export const SplashIdList = createPlatformMap(
  buildSettings.splashAdUnit,
  EPlatform.WEB_DEV,
  EPlatform.NA_ANDROID,
  EPlatform.NA_IOS,
  EPlatform.WECHAT_GAME,
  EPlatform.OPPO_ANDROID,
  EPlatform.OPPP_MICRO,
  EPlatform.VIVO_ANDROID,
  EPlatform.XIAOMI_ANDROID,
  EPlatform.SSJJ_ANDROID,
  EPlatform.HUAWEI_MICRO,
  EPlatform.TAPTAP_ANDROID,
  EPlatform.MMY_ANDROID,
  EPlatform.FXR_ANDROID,
  EPlatform.HHR_ANDROID,
  EPlatform.ALIPAY_MICRO,
  EPlatform.BL_MICRO,
);

/**
 * Unlike `SplashIdList`, this list contains BYTE_DANCE, but neither TAPTAP_ANDROID nor
 * MMY_ANDROID.
 */
export const FeedAdIdList = createPlatformMap(
  buildSettings.feedAdUnit,
  EPlatform.WEB_DEV,
  EPlatform.NA_ANDROID,
  EPlatform.NA_IOS,
  EPlatform.WECHAT_GAME,
  EPlatform.BYTE_DANCE,
  EPlatform.OPPO_ANDROID,
  EPlatform.OPPP_MICRO,
  EPlatform.VIVO_ANDROID,
  EPlatform.XIAOMI_ANDROID,
  EPlatform.SSJJ_ANDROID,
  EPlatform.HUAWEI_MICRO,
  EPlatform.FXR_ANDROID,
  EPlatform.HHR_ANDROID,
  EPlatform.ALIPAY_MICRO,
  EPlatform.BL_MICRO,
);

export const BoxIdList = createPlatformMap(buildSettings.appBoxAdUnit, EPlatform.WECHAT_GAME, EPlatform.QQ);
