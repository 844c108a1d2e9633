import { type DatedData, getToday } from './day';

/** The player's data that is reset every day, such as which free gifts can still be claimed. */
export class DailyData implements DatedData {
  fightcount = 0;
  isSign: number | boolean = 0;
  /**
   * Remaining refreshes of the daily shop. 0 means that the shop hasn't been opened today, -1 that no refresh is left.
   */
  shop_refreshCount = 0;
  /** Seconds until the next free refresh of the daily shop. */
  shop_refreshCd = 0;
  /** Whether the reward for adding a desktop shortcut can still be claimed. */
  ksReward = true;
  /** Whether the free diamonds can still be claimed. The first login of each day sets this to true. */
  freeDiamond = false;
  /** Whether the free coins can still be claimed. The first login of each day sets this to true. */
  freeCoin = false;
  Shop_Subscribe_DayMainShow = false;
  /** Whether the lobby hasn't handled the new day yet. */
  isnewday = true;
  /** Whether the reward for opening the game from the platform's sidebar has been claimed. */
  ttNavReward = false;
  /** Number of times that the player can still get a reward for sharing the game today. */
  TT_ShareGiftView = 2;
  TT_PassShare = 1;
  blNavReward = false;
  blDeskReward = false;
  /** Number of times that sharing the game can still replace a rewarded ad today, by share id. */
  videoToShare: Record<number | string, number> = {};
  /** The answers to dialogs that the player has muted for today, by type of dialog. */
  ignoreSelectAlert: Record<number, number> = {};
  /** Whether a subscription may still be offered after a fight today. */
  isSubscribePop = true;
  /** One number for each free gift in the daily shop: 1 if the gift has been offered today, otherwise 0. */
  shopRefreshList = [0, 0];
  curday: number;
  curdate: string;

  constructor(day?: number) {
    const now = getToday();
    this.curday = day ?? now.curday;
    this.curdate = this.curday === now.curday ? now.curdate : '';
  }
}
