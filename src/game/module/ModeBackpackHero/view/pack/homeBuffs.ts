import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId } from '#game/config/ids';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { GameUtil } from '#game/util/GameUtil';
import type { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import { BlockType } from '../../game/kinds';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

const INTEREST_DELAY = 1.5;

/** The ground of a new run, in `BlockLimt`. */
export function groundOf({ game }: M20_Fight_PackView): number {
  const choice = game.mainRole?.buffMgr?.get(BuffId.PackGround)?.otherValue;
  return (choice && GameUtil.randomArr(choice)) || 1;
}

/** The pack with which a run begins, in `BlockPos`. */
export function startShapeOf({ game }: M20_Fight_PackView): number {
  const home = game.mainRole?.buffMgr;
  if (home?.get(BuffId.DiamondPack)?.isWeight) return BuffId.DiamondPack;
  if (!home?.get(BuffId.LargePack)) return BlockType.Start;
  return home.get(BuffId.LargerPack)?.isWeight ? BuffId.LargerPack : BuffId.LargePack;
}

export function openStore({ game }: M20_Fight_PackView): void {
  game.mainRole?.buffMgr?.use(BuffId.Store, true, () => {
    game.rVo.isUnlockStore = true;
  });
}

/** The pack opens. */
export function runPackBuffs(view: M20_Fight_PackView): void {
  const home = view.game.mainRole?.buffMgr;
  if (!home) return;
  const one = (test: (item: M20Prop_Equip) => boolean) => GameUtil.randomArr(view.equipment.filter(test));
  const stored = view.StoreList.getFirst();
  if (stored && home.get(BuffId.StoreRises)?.isWeight)
    view.later(0.2, () => stored.isValid && stored.upgrade());
  if (home.get(BuffId.OneFalls)) one(({ mergeCfg }) => mergeCfg.lv > 1)?.downgrading();
  if (home.get(BuffId.OneRises)?.isWeight) one(({ isMaxLv }) => !isMaxLv)?.upgrade();
  if (view.hasSpace === 0 && home.get(BuffId.OneRisesWhenFull)?.isWeight)
    one(({ isMaxLv }) => !isMaxLv)?.upgrade();
}

/** On all silver, that of the coin bags included. It is there at once; the player hears of it when he has seen his offers. */
export function payInterest(view: M20_Fight_PackView): void {
  const { knapsackMgr, mainRole } = view.game;
  const rate = mainRole?.buffMgr?.get(BuffId.Interest)?.cutVo.value[0][0] ?? 0;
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
  if (!game.mainRole?.buffMgr?.get(BuffId.SellsRow) || spareList.size === 0) return 0;
  for (const item of [...spareList.arr]) {
    view.paySilver(item.node, item.mergeCfg.lv, 1);
    item.unuse();
  }
  return 1.3;
}
