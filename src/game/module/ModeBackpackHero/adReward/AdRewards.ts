import type { AdRewardRow } from '#game/config/adRewardCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Number of watched ads that the player spends on each reward. */
export const ADS_PER_STEP = 10;

/** Key under which `fightinfopack` stores the number of claimed rewards. */
const CLAIMED_STEPS_KEY = 'adrewardC';

export enum StepState {
  Locked,
  Claimable,
  Claimed,
}

/** The list of rewards for watching ads. The player can only claim them in order. */
export class AdRewards {
  constructor(private readonly mode: ModeBackpackHeroModel) {}

  get steps(): Readonly<AdRewardRow>[] {
    return Cfg.adReward.getArray();
  }

  /** Whether the next reward can be claimed. */
  get isReady(): boolean {
    return this.getState(this.nextStep) === StepState.Claimable;
  }

  getState(index: number): StepState {
    const { unspentAdCount, totalAdCount } = this.mode;
    if (index < this.nextStep) return StepState.Claimed;
    const isReached = index === this.nextStep && totalAdCount >= this.steps[index].adcount;
    return isReached && unspentAdCount >= ADS_PER_STEP ? StepState.Claimable : StepState.Locked;
  }

  /** Spends watched ads and gives the player a reward. The last reward can be claimed repeatedly. */
  claim(index: number): void {
    if (this.getState(index) !== StepState.Claimable) return;
    const { type, count } = this.steps[index];
    this.mode.useAdCount(ADS_PER_STEP);
    if (index < this.steps.length - 1) this.mode.fightinfopack.addGoods(CLAIMED_STEPS_KEY);
    Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo([[type, count]]));
  }

  private get nextStep(): number {
    return this.mode.fightinfopack.has(CLAIMED_STEPS_KEY);
  }
}
