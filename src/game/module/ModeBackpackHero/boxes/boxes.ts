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

const OPENING = 'ui/ModeBackpackHero/M20_Pop_GetBox';
/** The rows of both kinds follow these, level by level. */
const LEVEL_0 = [10000, 10100];
const LEVEL = 'boxlv';
const EXPERIENCE = 'boxcost';

const store = () => ModeBackpackHeroModel.instance.fightinfopack;

/** What the shop's boxes have grown to. */
export const boxLevel = (): number => Math.min(store().has(LEVEL) || 1, Cfg.BoxLevelExp.getArray().length);
export const boxExperience = (): number => store().has(EXPERIENCE);
/** Experience for the next level; the last level has a goal, too. */
export const boxGoal = (): number => Cfg.BoxLevelExp.get(boxLevel())!.BoxlvExp;

/** The normal and the high box of a level; none where there is no such level. */
export const boxesOf = (level: number): Offer[] =>
  LEVEL_0.flatMap((row) => Cfg.BagShopItem.find({ id: row + level }) ?? []);

/** Whether a box is still being opened, or waits to be. */
export const isBoxOpen = (): boolean => UIManager.queue.some(({ type }) => type === OPENING);

/** Opens a box that is paid for: everything in it is the player's at once, and the pop-up only shows it. */
export function openBox(data: Offer, experience: number): void {
  const rewards = (data.boxReward ?? []).flatMap(([item, count]) => draw(item, count));
  const cb = () => Notifier.send(ListenID.M20_UpdateBoxExp);
  // First in line: what its fragments unlock is told after it.
  UIManager.OpenInQueue(OPENING, MVC.openArgs().setParam({ data, rewards, cb }).setMustCome());
  addExperience(experience);
  for (const { id, num, type } of rewards) {
    if (type === GameSeting.GoodsType.Fragment) ModeBackpackHeroModel.instance.addFragment(Number(id), num);
    else Manager.vo.knapsackVo.addGoods(id, num);
  }
}

/** Fragments of a rarity become those of pieces that the player owns, or can still win when he owns none. */
function draw(item: number, count: number): Reward[] {
  const { instance } = ModeBackpackHeroModel;
  const { type, rarity } = Cfg.CurrencyConfig.get(item)!;
  if (!instance.fragments.includes(item)) return [{ id: item, num: count, type, rarity }];
  const owned = [...instance.getRandomFragById([item, count])];
  if (owned.length === 0) return Manager.items?.briefRewardArrTo([[item, count]]) ?? [];
  return owned.map(([id, num]) => ({ id, num, type: GameSeting.GoodsType.Fragment, rarity }));
}

/** What is more than a level needs counts for the next one. */
function addExperience(experience: number): void {
  const all = boxExperience() + experience;
  const goal = boxGoal();
  const rises = all >= goal && boxesOf(boxLevel() + 1).length > 0;
  if (rises) store().setVal(LEVEL, boxLevel() + 1);
  store().setVal(EXPERIENCE, rises ? all - goal : all);
}
