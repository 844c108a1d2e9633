import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { requestFight } from '#game/module/fight/requestFight';
import type { M20_PrePare_MenuView } from './M20_PrePare_MenuView';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { startOrContinueRun } from './runs/startRun';
import { Tab } from './tabs';

/** Starts a fight in the level that is selected on the start page, and charges the player for it. */
export function startFight(menu: M20_PrePare_MenuView, mode: Game.Mode): Promise<void> {
  // Determine the level now, because the player may switch to a locked one while the mode is loading.
  const id = UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight')?.curSelectPass.lvid;
  if (mode === Game.Mode.BACKPACKHERO) return startOrContinueRun(() => payForFight(menu), { Lv: id });
  return requestFight(mode, () => {
    if (id && payForFight(menu)) Game.openFight(mode, { id });
  });
}

/**
 * Makes the player pay the energy for a fight. If energy or equipment is missing, shows a message, charges nothing and
 * returns false.
 */
function payForFight(menu: M20_PrePare_MenuView): boolean {
  const { instance } = ModeBackpackHeroModel;
  const { knapsackVo, switchVo } = Manager.vo;
  const { Energy } = CurrencyConfigDefine;
  if (!instance.currencyIsEnough(Energy, switchVo.fightStamina)) {
    void AlertManager.showNormalTips('体力不足');
    return false;
  }
  if (instance.userEquipPack.hasEmptySlot) {
    void AlertManager.showNormalTips('装备数量不足');
    menu.jumpToTab(Tab.Equip);
    return false;
  }
  void knapsackVo.useUp(Energy, switchVo.fightStamina);
  Notifier.send(ListenID.Item_GoodsChange);
  return true;
}
