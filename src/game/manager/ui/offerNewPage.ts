import { host } from '#engine';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';

/** The view that asks. */
export const QUESTION = 'ui/common/alert/SelectAlert';

/** For what has gone, as after an update: only a new page knows what came in its place. */
export function offerNewPage(): void {
  SdkAlertAdapter.showAlert({
    title: '提示',
    desc: '加载尚未完成，是否重新打开游戏？',
    confirm: () => void reload(),
  });
}

/** Offline it would cost the player the page that he has. */
async function reload(): Promise<void> {
  if (await host.isOnline()) host.reload();
  else blameNetwork();
}

export const blameNetwork = (): void => SdkAlertAdapter.showNormalTipsOnce('加载失败，请检查网络');
