import { settings } from '#game/sdk/QuorinSdk/config/settings';

/** Art and sounds of the puzzles lie here, if the build names a static host for them; else they come with the game. */
export const domain =
  settings.levelAssets && `${settings.levelAssets}/qz_webview/brain_level_asset_depository/`;

/** Sounds that all puzzles share. */
export const AUDIO_URL = {
  ERROR: 'audio/common/error',
  RIGHT: 'audio/common/right',
  CLICK: 'audio/common/click',
  MIX: 'audio/common/mix',
} as const;

/** What levels announce on the engine's `system` channel. */
export const LEVEL_EVENT = {
  GAME_HIDEBG: 'game_hidebg',
  GAME_SHOWBG: 'game_showbg',
  GAME_CHANGEBG: 'game_changebg',
  /** A picture of the level can't be loaded. */
  GAME_ASSET_DOWNDOWN_FAIL: 'game_asset_download_fail',
  REWARDVIDEO: 'rewardVideo',
  KVRN_OPEN_INPUTBOX: 'kvrn_open_inputbox',
  KVRN_PAUSE_GAME: 'kvrn_pause_game',
  KVRN_RESUME_GAME: 'kvrn_resume_game',
  GAME_SHOWTIPBTN: 'game_showTipBtn',
  GAME_HIDETIPBTN: 'game_hideTipBtn',
  GAME_RESHOWTIPBTNVIDEOICON: 'game_reShowTipBtnVideoIcon',
  /** Its wrong mark has gone: the level is lost. */
  GAME_LOST: 'onRestartBtn',
  /** Its right mark was seen. */
  GAME_WON: 'game_success1',
  GAME_LEFT: 'game_success2',
} as const;
