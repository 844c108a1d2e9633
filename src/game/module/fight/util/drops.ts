import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { CARD_CHOICE, type CardRequest } from '#game/module/fight/buff/cards';
import type { Drop } from '#game/module/fight/entity/Goods';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { drawFromPool } from './drawFromPool';

const { GoodsType } = GameSeting;

/** Opens a choice of cards when the ones before it have been made. After the end nothing is to be chosen any more. */
export function offerCards(request: CardRequest): void {
  if (Game.mgr?.isOver) return;
  const args = MVC.openArgs().setParam(request).setDailyTime(0.3).setIsNeedLoading(false).setMustCome();
  UIManager.OpenInQueue(CARD_CHOICE, args);
}

/** A drop that gives the buff. */
export const buffDrop = (drop: Drop, buff: number): Drop => ({
  ...drop,
  id: Item.buffDrop,
  param: buff,
  icon: ModeCfg.Buff.get(buff)?.icon,
});

/** Gives the player a choice of cards at once, throws out what he picks up, or puts goods into the fight's bag. */
export function giveDrop(drop: Drop, throwOut: (drop: Drop) => void): void {
  const { id, num, type } = drop;
  /** A buff or a pool, as the item says. */
  const param = Number(drop.param);
  if (id === Item.buffSelect) offerCards({ type: param });
  else if (type === GoodsType.BuffDropSelect) throwOut(drop);
  else if (type === GoodsType.OpenBuffSelect) offerCards({ type: param, poolID: param });
  else if (id === Item.buffDrop) throwOut(buffDrop(drop, param));
  else if (type === GoodsType.RandomBuffDrop) {
    const buff = drawFromPool(param);
    if (buff) throwOut(buffDrop(drop, buff));
  } else Game.mgr?.knapsackMgr?.addGoods(id, num, type);
}
