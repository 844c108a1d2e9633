import { md5 } from 'js-md5';
import { director, host, log, system } from '#engine';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { StorageID } from '#game/StorageID';
import { GameUtil } from '#game/util/GameUtil';
import type { UserVo } from '#game/vo/UserVo';
import {
  type AdResult,
  BaseSdk,
  type ShareEntry,
  type ShareInfo,
  type ShareType,
  VideoAdCode,
} from '../BaseSdk';
import { KDSInfoList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { SdkAlertAdapter } from '../relays';

/** What the player is told, by the way in which the text was copied. */
const COPY_TIPS = {
  clipboard: 'ID已复制到剪贴板',
  field: 'ID已成功复制到剪贴板',
  none: 'ID未能将文本复制到剪贴板',
};

/** How long the phone vibrates. */
const SHORT_MS = 40;
const LONG_MS = 300;

/** The browser as a host: the player is known by the browser, videos are always watched, a share is a question. */
export class WebDev extends BaseSdk {
  shareList: ShareEntry[] = [];

  override get canShare(): boolean {
    return true;
  }

  override init(appId?: string): void {
    super.init(appId);
    director.frameRate = 59;
    this.setMeta();
    Notifier.addListener(ListenID.Platform_SetClipboardData, this.setClipboardData, this);
  }

  /** Nothing is left to add: the page itself asks browsers to keep no copy of it. */
  setMeta(): void {}

  /** The same browser gets the same id again, even when its storage was emptied. */
  async login(): Promise<boolean> {
    const stored = hub.storage.getObject<UserVo>(StorageID.UserData);
    const { KDS_APP_NAME } = KDSInfoList[EPlatform.WEB_DEV]!;
    const identity = `${StorageID.GameTag}-${KDS_APP_NAME}-${host.flags.userAgent}`;
    const known = typeof stored?.openId === 'string' ? stored.openId : '';
    hub.vo.openId = known || md5(identity);
    return true;
  }

  logout(): void {
    system.emit('GameLogOut', true);
  }

  override setShareList(list: ShareEntry[]): void {
    log.info('获取到分享配置', list);
    this.shareList = list;
  }

  share(
    _position: ShareType,
    _info: ShareInfo,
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

  showVideoAD(_unit: string, result: AdResult): void {
    result(VideoAdCode.COMPLETE, '');
  }

  override vibrate(kind = 0): void {
    host.vibrate(kind === 0 ? SHORT_MS : LONG_MS);
  }

  async setClipboardData(text: string): Promise<void> {
    this.tellCopied(await host.copyText(text));
  }

  /** For a page that may not use the clipboard. */
  async fallbackCopyTextToClipboard(text: string): Promise<void> {
    this.tellCopied(await host.copyText(text, 'field'));
  }

  /** The tip says enough. */
  notifyUser(_text: string): void {}

  private tellCopied(way: keyof typeof COPY_TIPS): void {
    SdkAlertAdapter.showNormalTipsOnce(COPY_TIPS[way]);
    if (way !== 'clipboard') this.notifyUser(COPY_TIPS[way]);
  }
}
