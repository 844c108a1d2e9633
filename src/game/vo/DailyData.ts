import { type DayMark, today } from './day';

/** What the player may do once or a few times a day. */
export class DailyData implements DayMark {
  fightcount = 0;
  isSign: number | boolean = 0;
  /** Refreshes of the daily shop left; 0 = not yet begun, -1 = used up. */
  shop_refreshCount = 0;
  /** Seconds to the daily shop's next free refresh. */
  shop_refreshCd = 0;
  /** These two can still be claimed. */
  ksReward = true;
  freeDiamond = false;
  freeCoin = false;
  Shop_Subscribe_DayMainShow = false;
  /** Until the lobby has given out what comes once a day. */
  isnewday = true;
  /** Rewards of the hosts' side bars and desktops that have been claimed. */
  ttNavReward = false;
  /** Shares left. */
  TT_ShareGiftView = 2;
  TT_PassShare = 1;
  blNavReward = false;
  blDeskReward = false;
  /** Shares left that may stand in for a video, by share id. */
  videoToShare: Record<number | string, number> = {};
  /** 1 for each question that the player muted. */
  ignoreSelectAlert: Record<number, number> = {};
  /** The offer of a subscription after a fight may still come. */
  isSubscribePop = true;
  /** 1 for each daily special of the shop that was given out. */
  shopRefreshList = [0, 0];
  curday: number;
  curdate: string;

  constructor(day?: number) {
    const now = today();
    this.curday = day ?? now.curday;
    this.curdate = this.curday === now.curday ? now.curdate : '';
  }
}
