import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import type { M20_PrePare_Fight } from './M20_PrePare_Fight';
import type { M20_PrePare_MenuView } from './M20_PrePare_MenuView';
import { Tab } from './tabs';

/** Pieces of equipment that a fight needs. */
export const FULL_SET = 8;

/** Pays for a fight of the level that the card shows, and opens it; or says what is missing, and costs nothing. */
export const startFight = (menu: M20_PrePare_MenuView, mode: Game.Mode): Promise<void> =>
  Game.startOnce(mode, () => payAndOpen(menu, mode));

function payAndOpen(menu: M20_PrePare_MenuView, mode: Game.Mode): void {
  const { instance } = ModeBackpackHeroModel;
  const { knapsackVo, switchVo } = Manager.vo;
  const { Energy } = CurrencyConfigDefine;
  if (!instance.currencyIsEnough(Energy, switchVo.fightStamina)) {
    void AlertManager.showNormalTips('体力不足');
    return;
  }
  if (instance.userEquipPack.fitted.length < FULL_SET) {
    void AlertManager.showNormalTips('装备数量不足');
    const toggle = menu.toggleContainer.toggleItems[Tab.Equip];
    toggle.check();
    menu.menuCheck(toggle);
    return;
  }
  const page = UIManager.getView<M20_PrePare_Fight>('ui/ModeBackpackHero/M20_PrePare_Fight');
  if (!page) return;
  void knapsackVo.useUp(Energy, switchVo.fightStamina);
  Notifier.send(ListenID.Item_GoodsChange);
  const args = MVC.openArgs().setParam({ id: page.curSelectPass.lvid });
  Notifier.send(Game.getMouth(mode).mouth, mode, args);
}
