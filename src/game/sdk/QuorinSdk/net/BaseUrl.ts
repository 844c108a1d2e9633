import { buildSettings } from '../config/settings';

/** The addresses of the services that the game uses. */
export const BaseUrl = {
  ServerDomain: buildSettings.gameApi,
  ServerDomain_Open: buildSettings.openApi,
  GetIpApi: buildSettings.ipLookup,
  ServerSourceAPI: buildSettings.sourceApi,
};

/**
 * Paths of the backend services. Each path is appended to one of the addresses in `BaseUrl`. The paths for logins and
 * reports are in `Api.ts`.
 */
export const Url = {
  KDS_SERVER_TIME: '/common/common/time',
  KDS_LAUNCH_CONFIG: '/common/config/info',
  KDS_SHARE_CONFIG: '/common/game/share_list',
  DATA_MULTIGET: '/common/game-data/multi-get',
  DATA_SAVE: '/common/game-data/s-save',
  GIFT_RECEIVE_REWARD: '/common/toutiao/gift-receive-reward',
  UUID_IN_WHITE_LIST: '/check/Uuidwhitelist/uuidInWhitelist',
  MATERIALSS: '/common/ads/material-ss',

  // The game doesn't request the following paths yet.
  KDS_IP_IS_ENABLE: '/common/is/is',
  ANTIDIRT: '/common/toutiao/antidirt',
  KDS_TOFU_CONFIG: '/common/game/ads',
  KDS_SIGN_IN_WX: '/common/session/sign_in',
  KDS_SIGN_IN_BD: '/common/baidu/sign_in',
  KDS_SIGN_IN_QQ: '/common/qqminiapp/sign_in',
  KDS_CARD_SHARE: '/common/share/hit',
  KDS_CARD_SHARE_INFO: '/common/share/info',
  KDS_SHARE_SHOW: '/statistics/share/show',
  KDS_LOGIN_LOG: '/statistics/login_log',
  KDS_GAME: '/statistics/game',
  KDS_AD_SHOW: '/statistics/ad/show',
  KDS_AD_HIT: '/statistics/ad/hit',
  KDS_HINT: '/statistics/hint',
  DECODE_DATA: '/common/wechat/decode_data',
  GETADVINFO: '/api/sdk/rl/adv/getAdvInfo',
  DATA_GET: '/common/game-data/get',
} as const;
