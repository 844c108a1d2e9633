import { log } from '#engine';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { attribution } from '#game/sdk/attribution';
import { GameUtil } from '#game/util/GameUtil';
import { usedLiveCodes } from '#game/vo/StoredList';
import { openInQueueOnce, untilLobby } from '../common/lobbyViews';

const EXCHANGE = 'ui/setting/ExchangeCodeView';

/** Players come with codes: of a live show's gift, or of whoever recommended the game. */
export class CodeGifts {
  /** Of the latest launch or return. */
  cdKey: string | undefined = '';
  private offered: string | undefined;
  private readonly lobby = untilLobby();

  /** At the start its view waits for its turn. */
  checkGiftCode(code?: string, openView?: boolean): void {
    this.cdKey = code;
    if (!code) return;
    this.lobby.after(() => {
      // The start and the host's first word may tell of the same one.
      if (usedLiveCodes.has(code) || (code === this.offered && UIManager.isAsked(EXCHANGE))) return;
      this.offered = code;
      if (openView) openInQueueOnce(EXCHANGE, { isLive: true });
      else Notifier.send(ListenID.Activity_OpenExchangeCode, true);
    });
  }

  /** A recommendation brings a gift a day. */
  checkOpenRecommendToCode(code?: string): void {
    attribution.recommend = code;
    log.info('checkOpenRecommendToCode', !!code);
    if (!code) return;
    this.lobby.after(() => {
      const claim = hub.vo.userVo.recommendCode.find((known) => known.code === code);
      const isClaimed = !!claim && GameUtil.isSameDay(claim.time, Time.serverTimeMs);
      if (!isClaimed) Notifier.send(ListenID.Activity_OpenRecommendCode);
    });
  }
}
