import type { AdRewardRow } from '#game/config/adRewardCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Number of watched ads that the player spends on each reward. */
export const ADS_PER_REWARD = 10;

/** Key under which `fightinfopack` stores the number of claimed rewards. */
const CLAIMED_REWARD_COUNT_KEY = 'adrewardC';

export enum AdRewardState {
  Locked,
  Claimable,
  Claimed,
}

/** The rewards for watching ads. The player can only claim them in order. */
export class AdRewards {
  constructor(private readonly mode: ModeBackpackHeroModel) {}

  get rewards(): Readonly<AdRewardRow>[] {
    return Cfg.adReward.getArray();
  }

  /** Whether the next reward can be claimed. */
  get isReady(): boolean {
    return this.getRewardState(this.nextRewardIndex) === AdRewardState.Claimable;
  }

  getRewardState(index: number): AdRewardState {
    const { unusedAdViewCount, totalAdViewCount } = this.mode;
    if (index < this.nextRewardIndex) return AdRewardState.Claimed;
    const isReached = index === this.nextRewardIndex && totalAdViewCount >= this.rewards[index].adcount;
    return isReached && unusedAdViewCount >= ADS_PER_REWARD ? AdRewardState.Claimable : AdRewardState.Locked;
  }

  /** Gives the player a reward in exchange for watched ads. The last reward can be claimed repeatedly. */
  claim(index: number): void {
    if (this.getRewardState(index) !== AdRewardState.Claimable) return;
    const { type, count } = this.rewards[index];
    this.mode.useAdCount(ADS_PER_REWARD);
    if (index < this.rewards.length - 1) this.mode.fightinfopack.addGoods(CLAIMED_REWARD_COUNT_KEY);
    Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo([[type, count]]));
  }

  /** Never higher than the index of the last reward, although a newer version of the game may have more rewards. */
  private get nextRewardIndex(): number {
    return Math.min(this.mode.fightinfopack.has(CLAIMED_REWARD_COUNT_KEY), this.rewards.length - 1);
  }
}
