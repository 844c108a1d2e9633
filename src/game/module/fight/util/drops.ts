import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { CARD_CHOICE_VIEW_PATH, type CardChoiceRequest } from '#game/module/fight/buff/cards';
import type { Drop } from '#game/module/fight/entity/Goods';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { pickRandomIdFromPool } from './pickRandomIdFromPool';

const { GoodsType } = GameSeting;

/**
 * Lets the player choose a card as soon as all earlier choices have been made. Does nothing after the end of the fight.
 */
export function offerCards(request: CardChoiceRequest): void {
  if (Game.mgr?.isOver) return;
  const args = MVC.openArgs()
    .setParam(request)
    .setDailyTime(0.3)
    .setIsNeedLoading(false)
    .setRetryUntilLoaded();
  UIManager.OpenInQueue(CARD_CHOICE_VIEW_PATH, args);
}

/** Returns a copy of the drop that gives the buff with this ID. */
export const buffDrop = (drop: Drop, buff: number): Drop => ({
  ...drop,
  id: Item.buffDrop,
  param: buff,
  icon: ModeCfg.Buff.get(buff)?.icon,
});

/**
 * Handles a drop according to its type. It either offers cards, drops a pickup, or adds goods to those collected in
 * this fight.
 */
export function grantDroppedReward(drop: Drop, spawnPickup: (drop: Drop) => void): void {
  const { id, num, type } = drop;
  /** ID of a buff or a card pool, depending on the type of the drop. */
  const param = Number(drop.param);
  if (id === Item.buffSelect) offerCards({ type: param });
  else if (type === GoodsType.BuffDropSelect) spawnPickup(drop);
  else if (type === GoodsType.OpenBuffSelect) offerCards({ type: param, poolID: param });
  else if (id === Item.buffDrop) spawnPickup(buffDrop(drop, param));
  else if (type === GoodsType.RandomBuffDrop) {
    const buff = pickRandomIdFromPool(param);
    if (buff) spawnPickup(buffDrop(drop, buff));
  } else Game.mgr?.knapsackMgr?.addGoods(id, num, type);
}
