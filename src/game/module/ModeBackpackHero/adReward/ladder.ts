import type { AdRewardRow } from '#game/config/adRewardCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Watched videos that a step costs. */
export const STEP_PRICE = 10;

/** Where the player stands, in `fightinfopack`. */
const STEP = 'adrewardC';

export enum StepState {
  Locked,
  Claimable,
  Claimed,
}

export const stepsOfLadder = (): Readonly<AdRewardRow>[] => Cfg.adReward.getArray();

export function stateOfStep(index: number): StepState {
  const { fightinfopack, adCount, adCountSum } = ModeBackpackHeroModel.instance;
  const next = fightinfopack.has(STEP);
  if (index < next) return StepState.Claimed;
  const isReached = index === next && adCountSum >= stepsOfLadder()[index].adcount && adCount >= STEP_PRICE;
  return isReached ? StepState.Claimable : StepState.Locked;
}

export const ladderIsReady = (): boolean =>
  stepsOfLadder().some((_, index) => stateOfStep(index) === StepState.Claimable);

/** Pays the videos and gives the step's reward. The last step can be had again and again. */
export function claimStep(index: number): void {
  if (stateOfStep(index) !== StepState.Claimable) return;
  const { instance } = ModeBackpackHeroModel;
  const steps = stepsOfLadder();
  const { type, count } = steps[index];
  instance.useAdCount(STEP_PRICE);
  if (index < steps.length - 1) instance.fightinfopack.addGoods(STEP);
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo([[type, count]]));
}
