import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';

/** Root URL of the server with the images and sounds of the puzzles. Empty if these files are part of the game. */
export const domain =
  buildSettings.levelAssets && `${buildSettings.levelAssets}/qz_webview/brain_level_asset_depository/`;

/** Paths of the sounds that all puzzles share. */
export const AUDIO_URL = {
  ERROR: 'audio/common/error',
  RIGHT: 'audio/common/right',
  CLICK: 'audio/common/click',
  MIX: 'audio/common/mix',
} as const;

/** Events that the levels emit on the engine's `system` channel. */
export const LEVEL_EVENT = {
  GAME_HIDEBG: 'game_hidebg',
  GAME_SHOWBG: 'game_showbg',
  GAME_CHANGEBG: 'game_changebg',
  /** An image or skeleton of the level failed to load. */
  GAME_ASSET_DOWNDOWN_FAIL: 'game_asset_download_fail',
  REWARDVIDEO: 'rewardVideo',
  KVRN_OPEN_INPUTBOX: 'kvrn_open_inputbox',
  KVRN_PAUSE_GAME: 'kvrn_pause_game',
  KVRN_RESUME_GAME: 'kvrn_resume_game',
  GAME_SHOWTIPBTN: 'game_showTipBtn',
  GAME_HIDETIPBTN: 'game_hideTipBtn',
  GAME_RESHOWTIPBTNVIDEOICON: 'game_reShowTipBtnVideoIcon',
  /** The level is lost, and its wrong-answer mark was shown. */
  GAME_LOST: 'onRestartBtn',
  /** The level is won. `GAME_LEFT` follows after the right-answer mark was shown. */
  GAME_WON: 'game_success1',
  GAME_LEFT: 'game_success2',
} as const;
