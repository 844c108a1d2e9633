import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId } from '#game/config/ids';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { GameUtil } from '#game/util/GameUtil';
import { BlockType } from '../../game/definitions';
import type { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

const SILVER_INTEREST_TEXT_DELAY_SECONDS = 1.5;

/**
 * Returns the ground for a new run, as a key of `BlockLimt`. The ground is the area where the backpack can be extended.
 */
export function chooseBackpackAreaId({ game }: M20_Fight_PackView): number {
  const groundIds = game.mainRole?.buffMgr?.get(BuffId.BackpackAreaShape)?.otherValue;
  return (groundIds && GameUtil.randomArr(groundIds)) || 1;
}

/** Returns the backpack's shape at the start of a run, as a key of `BlockPos`. */
export function chooseStartingBackpackShapeId({ game }: M20_Fight_PackView): number {
  const heroBuffs = game.mainRole?.buffMgr;
  if (heroBuffs?.get(BuffId.DiamondBackpack)?.isWeight) return BuffId.DiamondBackpack;
  if (!heroBuffs?.get(BuffId.LargeBackpack)) return BlockType.Start;
  return heroBuffs.get(BuffId.LargerBackpack)?.isWeight ? BuffId.LargerBackpack : BuffId.LargeBackpack;
}

export function unlockStorageSlotWithBuff({ game }: M20_Fight_PackView): void {
  game.mainRole?.buffMgr?.use(BuffId.StorageSlot, true, () => {
    game.rVo.isUnlockStore = true;
  });
}

/** Applies the buffs that change items each time the backpack opens. */
export function applyBackpackBuffs(view: M20_Fight_PackView): void {
  const heroBuffs = view.game.mainRole?.buffMgr;
  if (!heroBuffs) return;
  const pickEquipment = (test: (item: M20Prop_Equip) => boolean) =>
    GameUtil.randomArr(view.equipment.filter(test));
  const storedItem = view.StoreList.getFirst();
  if (storedItem && heroBuffs.get(BuffId.StoredItemLevelsUp)?.isWeight)
    view.runLater(0.2, () => storedItem.isValid && storedItem.upgrade());
  if (heroBuffs.get(BuffId.RandomLevelDown)) pickEquipment(({ mergeCfg }) => mergeCfg.lv > 1)?.downgrading();
  if (heroBuffs.get(BuffId.RandomLevelUp)?.isWeight) pickEquipment(({ isMaxLv }) => !isMaxLv)?.upgrade();
  if (view.hasSpace === 0 && heroBuffs.get(BuffId.LevelUpWhenFull)?.isWeight)
    pickEquipment(({ isMaxLv }) => !isMaxLv)?.upgrade();
}

/**
 * Pays interest on the player's silver, including the silver from the coin bags. The message only appears after the new
 * offers.
 */
export function paySilverInterest(view: M20_Fight_PackView): void {
  const { knapsackMgr, mainRole } = view.game;
  const rate = mainRole?.buffMgr?.get(BuffId.SilverInterest)?.cutVo.value[0][0] ?? 0;
  const interest = Math.floor(knapsackMgr.has(CurrencyConfigDefine.silver) * rate);
  if (interest <= 0) return;
  knapsackMgr.addGoods(CurrencyConfigDefine.silver, interest);
  view.runLater(SILVER_INTEREST_TEXT_DELAY_SECONDS, () => {
    const position = view.silver.uiToScenePos;
    position.y -= 50;
    void AlertManager.showTipsText(formatStr('利息+%d', interest), {
      parent: view.node,
      position,
      group: 'UI',
    });
  });
}

/**
 * Sells all items in the spare row. An item's price in silver is its merge level. Returns the duration of the animation
 * in seconds.
 */
export function sellSpareItems(view: M20_Fight_PackView): number {
  const { game, spareList } = view;
  if (!game.mainRole?.buffMgr?.get(BuffId.SellLeftovers) || spareList.size === 0) return 0;
  for (const item of [...spareList.arr]) {
    view.giveSilver(item.node, item.mergeCfg.lv, 1);
    item.unuse();
  }
  return 1.3;
}
