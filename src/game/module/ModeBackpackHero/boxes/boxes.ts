import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Reward } from '#game/vo/Reward';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import type { Offer } from '../shop/offers';

const OPENING_VIEW = 'ui/ModeBackpackHero/M20_Pop_GetBox';
/** Base IDs of the normal and the advanced box. The ID of a row is the base ID plus the box level. */
const BASE_BOX_IDS = [10000, 10100];
const LEVEL_KEY = 'boxlv';
const EXPERIENCE_KEY = 'boxcost';

const getProgressBag = () => ModeBackpackHeroModel.instance.fightinfopack;

/** The current level of the boxes in the shop. */
export const getBoxLevel = (): number =>
  Math.min(getProgressBag().has(LEVEL_KEY) || 1, Cfg.BoxLevelExp.getArray().length);
export const getBoxExperience = (): number => getProgressBag().has(EXPERIENCE_KEY);
/** Experience needed for the next level. The last level has a goal, too. */
export const getNextLevelExperience = (): number => Cfg.BoxLevelExp.get(getBoxLevel())!.BoxlvExp;

/** Returns the normal and the advanced box of a level. The list is empty if the level doesn't exist. */
export const getBoxes = (level: number): Offer[] =>
  BASE_BOX_IDS.flatMap((baseId) => Cfg.BagShopItem.find({ id: baseId + level }) ?? []);

/** Whether a box is being opened, or is waiting in the queue. */
export const isOpeningBox = (): boolean => UIManager.queue.some(({ type }) => type === OPENING_VIEW);

/** Opens a box that has been paid for. The player gets its contents immediately, and the view only shows them. */
export function openBox(data: Offer, experience: number): void {
  const rewards = (data.boxReward ?? []).flatMap(([item, count]) => createBoxRewards(item, count));
  const cb = () => Notifier.send(ListenID.M20_UpdateBoxExp);
  // Queued before the fragments are added, so that new equipment is announced after the box.
  UIManager.OpenInQueue(OPENING_VIEW, MVC.openArgs().setParam({ data, rewards, cb }).setRequired());
  addExperience(experience);
  for (const { id, num, type } of rewards) {
    if (type === GameSeting.GoodsType.Fragment) ModeBackpackHeroModel.instance.addFragment(Number(id), num);
    else Manager.vo.knapsackVo.addGoods(id, num);
  }
}

/**
 * Returns the rewards for an item in a box. Fragments for a whole rarity become fragments of equipment that the player
 * owns or, if there is none, of equipment that can still be unlocked.
 */
function createBoxRewards(item: number, count: number): Reward[] {
  const { instance } = ModeBackpackHeroModel;
  const { type, rarity } = Cfg.CurrencyConfig.get(item)!;
  if (!instance.fragments.includes(item)) return [{ id: item, num: count, type, rarity }];
  const fragmentCounts = [...instance.getRandomFragById([item, count])];
  if (fragmentCounts.length === 0) return Manager.items?.briefRewardArrTo([[item, count]]) ?? [];
  return fragmentCounts.map(([id, num]) => ({ id, num, type: GameSeting.GoodsType.Fragment, rarity }));
}

/** Experience beyond the goal counts towards the next level. */
function addExperience(experience: number): void {
  const newExperience = getBoxExperience() + experience;
  const neededExperience = getNextLevelExperience();
  const isLevelUp = newExperience >= neededExperience && getBoxes(getBoxLevel() + 1).length > 0;
  if (isLevelUp) getProgressBag().setVal(LEVEL_KEY, getBoxLevel() + 1);
  getProgressBag().setVal(EXPERIENCE_KEY, isLevelUp ? newExperience - neededExperience : newExperience);
}
