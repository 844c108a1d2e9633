/*
 * Pairs each kind of ID with the hosts that it is meant for, by handing a value from `settings`
 * and a list of hosts to `of`. This happens once, when the module is loaded. The lists made with
 * `ofAllBut` name the hosts to leave out, so a new member of `EPlatform` joins them automatically.
 * The splash, feed and box lists name the hosts to include, so a new member must be added there by
 * hand.
 */
import { EPlatform } from '../EPlatform';
import { of } from './PlatformMap';
import { settings } from './settings';

/**
 * A numeric enum also maps its numbers back to names, so `Object.values` returns both. Only the
 * numbers are hosts.
 */
const HOSTS = Object.values(EPlatform).filter((value): value is EPlatform => typeof value === 'number');

/** These two are listed but have nothing of their own yet. */
const WITHOUT_IDS = [EPlatform.UC_MICRO, EPlatform.ANDROID_233NXH];

const ofAllBut = <T>(value: T, ...missing: EPlatform[]) =>
  of(value, ...HOSTS.filter((host) => !WITHOUT_IDS.includes(host) && !missing.includes(host)));

/** The game's id at the host, and the ad units that its builds can show. */
export const AppIdList = ofAllBut(settings.hostAppId, EPlatform.MEIZU_MICRO);

/**
 * The unit is stored under the key 0, while `FullVideoIdList` passes its setting on unwrapped.
 */
export const BannerIdList = ofAllBut(
  { 0: settings.bannerUnit },
  EPlatform.XIAOMI_MICRO,
  EPlatform.KWAI_MICRO,
  EPlatform.MEIZU_MICRO,
  EPlatform.AMZ_ANDROID,
);

/** Rewarded videos. */
export const VideoIdList = ofAllBut(settings.videoUnits);

export const FullVideoIdList = ofAllBut(
  settings.fullVideoUnit,
  EPlatform.BAIDU,
  EPlatform.QTT_GAME,
  EPlatform.JKW_GAME,
  EPlatform.VIVO_MICRO,
  EPlatform.XIAOMI_MICRO,
  EPlatform.KWAI_MICRO,
);

export const InsterIdList = ofAllBut(
  settings.interstitialUnit,
  EPlatform.BAIDU,
  EPlatform.XIAOMI_ANDROID,
  EPlatform.GOOGLE_ANDROID,
  EPlatform.XIAOMI_MICRO,
  EPlatform.MEIZU_MICRO,
  EPlatform.HYKB_ANDROID,
  EPlatform.ANDROID_233,
  EPlatform.AMZ_ANDROID,
);

/**
 * `WITHOUT_IDS` has no effect here, because this list doesn't go through `ofAllBut`.
 */
export const SplashIdList = of(
  settings.splashUnit,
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

export const FeedAdIdList = of(
  settings.feedUnit,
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

export const BoxIdList = of(settings.boxUnit, EPlatform.WECHAT_GAME, EPlatform.QQ);
