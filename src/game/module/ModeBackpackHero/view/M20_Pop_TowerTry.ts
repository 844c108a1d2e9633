import { component, field, Label, Node, type Point, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { TowerLvRow } from '#game/config/TowerLvCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { showAttributes } from '#game/module/lobby/showAttributes';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

interface TowerSite {
  /** ID of the tower in the `RoleUnlock` and `TowerLv` tables. */
  id: number;
  pos: Point;
  node: Node;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_TowerTry': M20_Pop_TowerTry;
  }
}

/** Offers a tower for silver or for a rewarded ad. */
@component('M20_Pop_TowerTry')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_TowerTry extends Pop<TowerSite> {
  @field(Label) itemName!: Label;
  @field(Sprite) icon!: Sprite;
  /** Contains a row for each attribute. */
  @field(Node) equipSpec1Node!: Node;

  private get towerRow(): Readonly<TowerLvRow> {
    return Cfg.TowerLv.find({ towerId: this.param.id })!;
  }

  override setInfo(): void {
    const { name, upgradeCost, baseAtr } = this.towerRow;
    this.itemName.string = name;
    this.labelArr[0].string = String(upgradeCost);
    void Manager.loader.loadSpriteToSprit(
      Cfg.RoleUnlock.get(this.param.id)?.icon ?? '',
      this.icon,
      this.node,
    );
    showAttributes(this.equipSpec1Node, baseAtr);
  }

  /** Called when the player has tapped the button for silver, or has watched the rewarded ad. */
  override onBtn(_event: unknown, name: string): void {
    if (name === 'VideoGet') this.buildTower();
    if (name === 'BuyGet') void this.buyTower();
  }

  private async buyTower(): Promise<void> {
    const { silver } = CurrencyConfigDefine;
    if (await Game.mgr?.knapsackMgr?.useUp(silver, this.towerRow.upgradeCost)) this.buildTower();
    else void AlertManager.showNormalTips(formatStr('%s不足', Cfg.CurrencyConfig.get(silver)!.name));
  }

  private buildTower(): void {
    const { pos, node } = this.param;
    Notifier.send(ListenID.Fight_AddPet, this.towerRow, pos, node);
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
