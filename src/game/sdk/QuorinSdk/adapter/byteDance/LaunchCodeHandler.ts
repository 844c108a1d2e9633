import { log } from '#engine';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { adAttribution } from '#game/sdk/attribution';
import { GameUtil } from '#game/util/GameUtil';
import { usedLiveStreamGiftCodes } from '#game/vo/StoredList';
import { createLobbyActionQueue, queueViewOnce } from '../common/lobbyViews';

const GIFT_CODE_VIEW_PATH = 'ui/setting/ExchangeCodeView';

/** Handles the codes with which the game was opened: gift codes from live streams, and recommendation codes. */
export class LaunchCodeHandler {
  /** The gift code with which the game was last opened, if any. */
  giftCode: string | undefined = '';
  private lastOfferedGiftCode: string | undefined;
  private readonly lobbyActionQueue = createLobbyActionQueue();

  /**
   * Offers the gift for a code. If `openView` is true, the view for gift codes is queued behind other views that open
   * when the game starts.
   */
  checkGiftCode(code?: string, openView?: boolean): void {
    this.giftCode = code;
    if (!code) return;
    this.lobbyActionQueue.runOrDefer(() => {
      // The launch options and the first `onShow` event may both contain the same code.
      if (
        usedLiveStreamGiftCodes.has(code) ||
        (code === this.lastOfferedGiftCode && UIManager.isOpenOrLoading(GIFT_CODE_VIEW_PATH))
      )
        return;
      this.lastOfferedGiftCode = code;
      if (openView) queueViewOnce(GIFT_CODE_VIEW_PATH, { isLive: true });
      else Notifier.send(ListenID.Activity_OpenExchangeCode, true);
    });
  }

  /** Offers the gift for a recommendation code, which can be claimed once a day. */
  checkOpenRecommendToCode(code?: string): void {
    adAttribution.recommend = code;
    log.info('checkOpenRecommendToCode', !!code);
    if (!code) return;
    this.lobbyActionQueue.runOrDefer(() => {
      const claim = gameManager.vo.userVo.recommendCode.find((entry) => entry.code === code);
      const isClaimed = !!claim && GameUtil.isSameDay(claim.time, Time.serverTimeMs);
      if (isClaimed) return;
      // Before the lobby opened, the player may have left the game and returned without a code.
      adAttribution.recommend = code;
      Notifier.send(ListenID.Activity_OpenRecommendCode);
    });
  }
}
