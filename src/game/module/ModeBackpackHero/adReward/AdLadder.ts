import type { AdRewardRow } from '#game/config/adRewardCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Watched videos that a step costs. */
export const STEP_PRICE = 10;

/** Where the player stands, in `fightinfopack`. */
const STEP = 'adrewardC';

export enum StepState {
  Locked,
  Claimable,
  Claimed,
}

/** Rewards for watched videos, one after the other. */
export class AdLadder {
  constructor(private readonly mode: ModeBackpackHeroModel) {}

  get steps(): Readonly<AdRewardRow>[] {
    return Cfg.adReward.getArray();
  }

  /** Whether the next step can be claimed. */
  get isReady(): boolean {
    return this.stateOf(this.next) === StepState.Claimable;
  }

  stateOf(index: number): StepState {
    const { adCount, adCountSum } = this.mode;
    if (index < this.next) return StepState.Claimed;
    const isReached = index === this.next && adCountSum >= this.steps[index].adcount;
    return isReached && adCount >= STEP_PRICE ? StepState.Claimable : StepState.Locked;
  }

  /** Pays the videos and gives the step's reward. The last step can be had again and again. */
  claim(index: number): void {
    if (this.stateOf(index) !== StepState.Claimable) return;
    const { type, count } = this.steps[index];
    this.mode.useAdCount(STEP_PRICE);
    if (index < this.steps.length - 1) this.mode.fightinfopack.addGoods(STEP);
    Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo([[type, count]]));
  }

  private get next(): number {
    return this.mode.fightinfopack.has(STEP);
  }
}
