import { type DayMark, today } from './day';

/** Limits that restart every day. */
export class DailyData implements DayMark {
  fightcount = 0;
  isSign: number | boolean = 0;
  /** Remaining refreshes of the daily shop. 0: none has been counted today. -1: none is left. */
  shop_refreshCount = 0;
  /** Seconds until the next free refresh of the daily shop. */
  shop_refreshCd = 0;
  /** Whether the reward for a desktop shortcut can still be claimed. */
  ksReward = true;
  /** Whether the free diamonds and coins can still be claimed. The first login of a day sets both to true. */
  freeDiamond = false;
  freeCoin = false;
  Shop_Subscribe_DayMainShow = false;
  /** Whether the lobby hasn't handled the new day yet. */
  isnewday = true;
  /** Whether the reward for opening the game from the host's sidebar or desktop has been claimed. */
  ttNavReward = false;
  /** Remaining shares that bring a reward. */
  TT_ShareGiftView = 2;
  TT_PassShare = 1;
  blNavReward = false;
  blDeskReward = false;
  /** Remaining shares that can replace a rewarded ad, by share id. */
  videoToShare: Record<number | string, number> = {};
  /** The answers to dialogs that the player doesn't want to see again today, by type of dialog. */
  ignoreSelectAlert: Record<number, number> = {};
  /** Whether a subscription may still be offered after a fight. */
  isSubscribePop = true;
  /** For each free gift in the daily shop, 1 if it has been offered. */
  shopRefreshList = [0, 0];
  curday: number;
  curdate: string;

  constructor(day?: number) {
    const now = today();
    this.curday = day ?? now.curday;
    this.curdate = this.curday === now.curday ? now.curdate : '';
  }
}
