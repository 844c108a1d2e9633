import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { GameUtil } from '#game/util/GameUtil';
import type { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import { BlockType } from '../../game/kinds';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** What the home's buffs do to the pack. Code knows them by these numbers. */
enum Buff {
  /** A ground of its own kind. */
  Ground = 4000,
  /** Larger packs to begin with. */
  Large = 3060,
  Larger = 3061,
  Diamond = 4001,
  Store = 3020,
  /** Each time the pack opens. */
  StoreRises = 3022,
  OneFalls = 4020,
  OneRises = 5000,
  OneRisesWhenFull = 3063,
  Interest = 3081,
  /** When the wave starts. */
  SellsRow = 3082,
}

const INTEREST_DELAY = 1.5;

/** The ground of a new run, in `BlockLimt`. */
export function groundOf({ game }: M20_Fight_PackView): number {
  const choice = game.mainRole?.buffMgr?.get(Buff.Ground)?.otherValue;
  return (choice && GameUtil.randomArr(choice)) || 1;
}

/** The pack with which a run begins, in `BlockPos`. */
export function startShapeOf({ game }: M20_Fight_PackView): number {
  const home = game.mainRole?.buffMgr;
  if (home?.get(Buff.Diamond)?.isWeight) return Buff.Diamond;
  if (!home?.get(Buff.Large)) return BlockType.Start;
  return home.get(Buff.Larger)?.isWeight ? Buff.Larger : Buff.Large;
}

export function openStore({ game }: M20_Fight_PackView): void {
  game.mainRole?.buffMgr?.use(Buff.Store, true, () => {
    game.rVo.isUnlockStore = true;
  });
}

/** The pack opens. */
export function runPackBuffs(view: M20_Fight_PackView): void {
  const home = view.game.mainRole?.buffMgr;
  if (!home) return;
  const one = (test: (item: M20Prop_Equip) => boolean) => GameUtil.randomArr(view.equipment.filter(test));
  const stored = view.StoreList.getFirst();
  if (stored && home.get(Buff.StoreRises)?.isWeight)
    view.later(0.2, () => stored.isValid && stored.upgrade());
  if (home.get(Buff.OneFalls)) one(({ mergeCfg }) => mergeCfg.lv > 1)?.downgrading();
  if (home.get(Buff.OneRises)?.isWeight) one(({ isMaxLv }) => !isMaxLv)?.upgrade();
  if (view.hasSpace === 0 && home.get(Buff.OneRisesWhenFull)?.isWeight)
    one(({ isMaxLv }) => !isMaxLv)?.upgrade();
}

/** On all silver, that of the coin bags included. It is there at once; the player hears of it when he has seen his offers. */
export function payInterest(view: M20_Fight_PackView): void {
  const { knapsackMgr, mainRole } = view.game;
  const rate = mainRole?.buffMgr?.get(Buff.Interest)?.cutVo.value[0][0] ?? 0;
  const interest = Math.floor(knapsackMgr.has(CurrencyConfigDefine.silver) * rate);
  if (interest <= 0) return;
  knapsackMgr.addGoods(CurrencyConfigDefine.silver, interest);
  view.later(INTEREST_DELAY, () => {
    const position = view.silver.uiToScenePos;
    position.y -= 50;
    void AlertManager.showTipsText(formatStr('利息+%d', interest), {
      parent: view.node,
      position,
      group: 'UI',
    });
  });
}

/** What nobody wanted is sold for its level in silver; gives the seconds that this takes. */
export function sellRow(view: M20_Fight_PackView): number {
  const { game, spareList } = view;
  if (!game.mainRole?.buffMgr?.get(Buff.SellsRow) || spareList.size === 0) return 0;
  for (const item of [...spareList.arr]) {
    view.paySilver(item.node, item.mergeCfg.lv, 1);
    item.unuse();
  }
  return 1.3;
}
