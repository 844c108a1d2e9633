import { md5 } from 'js-md5';
import { director, log, platform, system } from '#engine';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { StorageID } from '#game/StorageID';
import { GameUtil } from '#game/util/GameUtil';
import type { UserVo } from '#game/vo/UserVo';
import {
  type AdResultCallback,
  BaseSdk,
  type ShareMessage,
  type ShareOptions,
  type ShareType,
  VideoAdCode,
} from '../BaseSdk';
import { KDSInfoList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { SdkAlertAdapter } from '../relays';

/** Messages for the player, depending on how the text was copied. */
const COPY_RESULT_MESSAGES = {
  clipboard: 'ID已复制到剪贴板',
  field: 'ID已成功复制到剪贴板',
  none: 'ID未能将文本复制到剪贴板',
};

const SHORT_VIBRATION_MS = 40;
const LONG_VIBRATION_MS = 300;

/** The adapter for browsers. Rewarded ads always succeed, and a dialog simulates sharing. */
export class WebDev extends BaseSdk {
  shareList: ShareMessage[] = [];

  override get canShare(): boolean {
    return true;
  }

  override init(appId?: string): void {
    super.init(appId);
    director.frameRate = 59;
    this.setMeta();
    Notifier.addListener(ListenID.Platform_SetClipboardData, this.setClipboardData, this);
  }

  /** Does nothing, because the page already contains the meta tags that prevent caching. */
  setMeta(): void {}

  /**
   * Logs the player in with the saved ID. If there is none, the ID is derived from the browser, so that it stays the
   * same after the storage was cleared.
   */
  async login(): Promise<boolean> {
    const stored = gameManager.storage.getObject<UserVo>(StorageID.UserData);
    const { KDS_APP_NAME } = KDSInfoList[EPlatform.WEB_DEV]!;
    const identity = `${StorageID.GameTag}-${KDS_APP_NAME}-${platform.environment.userAgent}`;
    const storedId = typeof stored?.openId === 'string' ? stored.openId : '';
    gameManager.vo.openId = storedId || md5(identity);
    return true;
  }

  logout(): void {
    system.emit('GameLogOut', true);
  }

  override setShareList(list: ShareMessage[]): void {
    log.info('获取到分享配置', list);
    this.shareList = list;
  }

  share(
    _position: ShareType,
    _info: ShareOptions,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void {
    SdkAlertAdapter.showAlert({
      title: '提示(模拟分享)',
      desc: GameUtil.weightGetValue(this.shareList, 'weight')?.title ?? '把游戏分享给好友',
      confirmText: '分享成功',
      cancelText: '分享失败',
      confirm: () => onSuccess?.(),
      cancel: () => onFail?.('分享失败'),
    });
  }

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    result(VideoAdCode.COMPLETE, '');
  }

  override vibrate(type = 0): void {
    platform.vibrate(type === 0 ? SHORT_VIBRATION_MS : LONG_VIBRATION_MS);
  }

  async setClipboardData(text: string): Promise<void> {
    this.showCopyResult(await platform.copyText(text));
  }

  /** Copies text on pages that aren't allowed to access the clipboard. */
  async fallbackCopyTextToClipboard(text: string): Promise<void> {
    this.showCopyResult(await platform.copyText(text, 'field'));
  }

  /** Does nothing, because the game already displays the text in a message. */
  notifyUser(_text: string): void {}

  private showCopyResult(method: keyof typeof COPY_RESULT_MESSAGES): void {
    SdkAlertAdapter.showNormalTipsOnce(COPY_RESULT_MESSAGES[method]);
    if (method !== 'clipboard') this.notifyUser(COPY_RESULT_MESSAGES[method]);
  }
}
