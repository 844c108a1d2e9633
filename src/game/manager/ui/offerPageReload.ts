import { platform } from '#engine';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';

/** Path of the dialog that asks whether to reload the page. */
export const RELOAD_DIALOG_PATH = 'ui/common/alert/SelectAlert';

/**
 * Offers to reload the page when a file no longer exists on the server. After the reload, the game uses the new files.
 */
export function offerPageReload(): void {
  SdkAlertAdapter.showAlert({
    title: '提示',
    desc: '加载尚未完成，是否重新打开游戏？',
    confirm: () => void reloadPageIfOnline(),
  });
}

/**
 * Reloads the page, but only while online. Otherwise, the player would lose the current game, because the page couldn't
 * load.
 */
async function reloadPageIfOnline(): Promise<void> {
  if (await platform.checkIfOnline()) platform.reload();
  else showNetworkError();
}

export const showNetworkError = (): void => SdkAlertAdapter.showNormalTipsOnce('加载失败，请检查网络');
