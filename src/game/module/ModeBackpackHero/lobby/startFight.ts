import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { startRun } from '../runs/startRun';
import type { M20_PrePare_MenuView } from './M20_PrePare_MenuView';
import { Tab } from './tabs';

/** Pieces of equipment that a fight needs. */
export const FULL_SET = 8;

/** Starts the level that the card shows, once it is paid for. */
export function startFight(menu: M20_PrePare_MenuView, mode: Game.Mode): Promise<void> {
  const level = () => UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight')?.curSelectPass.lvid;
  if (mode === Game.Mode.BACKPACKHERO) return startRun(() => payFight(menu), { Lv: level() });
  return Game.startOnce(mode, () => {
    const id = level();
    if (id && payFight(menu)) Notifier.send(Game.getMouth(mode).mouth, mode, MVC.openArgs().setParam({ id }));
  });
}

/** Takes the energy; or says what is missing, and costs nothing. */
function payFight(menu: M20_PrePare_MenuView): boolean {
  const { instance } = ModeBackpackHeroModel;
  const { knapsackVo, switchVo } = Manager.vo;
  const { Energy } = CurrencyConfigDefine;
  if (!instance.currencyIsEnough(Energy, switchVo.fightStamina)) {
    void AlertManager.showNormalTips('体力不足');
    return false;
  }
  if (instance.userEquipPack.fitted.length < FULL_SET) {
    void AlertManager.showNormalTips('装备数量不足');
    const toggle = menu.toggleContainer.toggleItems[Tab.Equip];
    toggle.check();
    menu.menuCheck(toggle);
    return false;
  }
  void knapsackVo.useUp(Energy, switchVo.fightStamina);
  Notifier.send(ListenID.Item_GoodsChange);
  return true;
}
