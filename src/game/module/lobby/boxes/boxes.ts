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

const BOX_OPENING_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_GetBox';
/** Offsets of the IDs of the normal and the advanced box in the shop table. The box level is added to them. */
const BOX_ID_OFFSETS = [10000, 10100];
const BOX_LEVEL_KEY = 'boxlv';
const BOX_EXPERIENCE_KEY = 'boxcost';

const getSavedCounters = () => ModeBackpackHeroModel.instance.fightinfopack;

/** The current level of the shop's boxes. */
export const getBoxLevel = (): number =>
  Math.min(getSavedCounters().has(BOX_LEVEL_KEY) || 1, Cfg.BoxLevelExp.getArray().length);
export const getBoxExperience = (): number => getSavedCounters().has(BOX_EXPERIENCE_KEY);
/**
 * Returns the experience needed for the next level. The last level has a value as well, although there is no next
 * level.
 */
export const getExperienceForNextBoxLevel = (): number => Cfg.BoxLevelExp.get(getBoxLevel())!.BoxlvExp;

/** Returns the normal and the advanced box of a level, or an empty list if the level doesn't exist. */
export const getBoxOffers = (level: number): Offer[] =>
  BOX_ID_OFFSETS.flatMap((baseId) => Cfg.BagShopItem.find({ id: baseId + level }) ?? []);

/** Returns the path of a box's image. All normal boxes share their images, and so do all advanced boxes. */
export const getBoxImagePath = ({ id }: Offer, variant: '' | '_closed' | '_shop'): string =>
  `img/ModeBackpackHero/good${String(id).slice(0, 3)}01${variant}`;

/** Whether the player is opening a box, or a paid box is waiting in the view queue. */
export const hasBoxToOpen = (): boolean => UIManager.queue.some(({ type }) => type === BOX_OPENING_VIEW_PATH);

/**
 * Opens a box that the player has paid for. The player gets the contents immediately, and the view only displays them.
 */
export function openBox(data: Offer, experience: number): void {
  const rewards = (data.boxReward ?? []).flatMap(([item, count]) => createBoxRewards(item, count));
  const cb = () => Notifier.send(ListenID.M20_UpdateBoxExp);
  // Queue the view before adding the fragments. Otherwise, a new piece of equipment would be announced before the box
  // is opened.
  UIManager.OpenInQueue(
    BOX_OPENING_VIEW_PATH,
    MVC.openArgs().setParam({ data, rewards, cb }).setRetryUntilLoaded(),
  );
  addBoxExperience(experience);
  for (const { id, num, type } of rewards) {
    if (type === GameSeting.GoodsType.Fragment) ModeBackpackHeroModel.instance.addFragment(Number(id), num);
    else Manager.vo.knapsackVo.addGoods(id, num);
  }
}

/**
 * Returns the rewards for one entry of a box. General fragments, which fit any equipment of one rarity, become
 * fragments of equipment that the player owns. If the player owns none of that rarity, they become fragments of locked
 * equipment.
 */
function createBoxRewards(item: number, count: number): Reward[] {
  const { instance } = ModeBackpackHeroModel;
  const { type, rarity } = Cfg.CurrencyConfig.get(item)!;
  if (!instance.fragments.includes(item)) return [{ id: item, num: count, type, rarity }];
  const fragmentCounts = [...instance.getRandomFragById([item, count])];
  if (fragmentCounts.length === 0) return Manager.items?.briefRewardArrTo([[item, count]]) ?? [];
  return fragmentCounts.map(([id, num]) => ({ id, num, type: GameSeting.GoodsType.Fragment, rarity }));
}

/** Adds experience, and raises the box level if there is enough. Surplus experience counts towards the next level. */
function addBoxExperience(experience: number): void {
  const newExperience = getBoxExperience() + experience;
  const neededExperience = getExperienceForNextBoxLevel();
  const isLevelUp = newExperience >= neededExperience && getBoxOffers(getBoxLevel() + 1).length > 0;
  if (isLevelUp) getSavedCounters().setVal(BOX_LEVEL_KEY, getBoxLevel() + 1);
  getSavedCounters().setVal(BOX_EXPERIENCE_KEY, isLevelUp ? newExperience - neededExperience : newExperience);
}
