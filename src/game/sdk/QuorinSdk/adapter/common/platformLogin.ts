import { log } from '#engine';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Api } from '../../platform/bytedance/rlvtTT/wxapi/network/Api';
import { quorinSdk } from '../../QuorinSdk';
import { getErrorMessageOrCode } from './PlatformApi';

/**
 * Sends the platform's login code to the backend server, which returns the player's ID. Returns false if this fails.
 */
export async function logInWithCode(code: string): Promise<boolean> {
  try {
    const response = await Api.getOpenid({ code, app_name: quorinSdk.KDS_APP_NAME });
    const openid = response.data?.openid;
    if (response.code === 0 && openid) {
      log.info('## 获取openid成功 ：');
      // The device stores the ID as text, and would take a number for the ID of another player.
      gameManager.vo.openId = String(openid);
      return true;
    }
    log.info('## 获取openid失败，返回参数为：', response.code);
  } catch (error) {
    log.info('## 调用获取openid接口失败：', getErrorMessageOrCode(error));
  }
  return false;
}

/** Reports the result of a login both through the callbacks and through the returned promise. */
export async function runLoginCallbacks(
  isLoggedIn: Promise<boolean>,
  onOk?: () => void,
  onFail?: (reason?: unknown) => void,
): Promise<boolean> {
  if (await isLoggedIn) {
    onOk?.();
    return true;
  }
  onFail?.();
  return Promise.reject(false);
}
