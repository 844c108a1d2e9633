import { component, Label, RichText, Sprite } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { getVisibleBuffs } from './getVisibleBuffs';

/** Lists the hero's buffs and describes what each of them does. */
@component('BuffView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.uiqueue(MVC.eUIQueue.Popup)
@MVC.transition(EaseScaleTransition)
export class BuffView extends Pop {
  get game(): typeof Game.mgr {
    return Game.mgr;
  }

  get role(): OrganismBase | null | undefined {
    return this.game?.mainRole;
  }

  override setInfo(): void {
    const [list] = this.nodeArr;
    list.hideAllChildren();
    getVisibleBuffs(this.role?.buffMgr?.bufflist).forEach(({ cutVo, buffLayer }, i) => {
      const row = list.findOrAddChild(i).setActive(true);
      row.getComByPath(RichText, 'text')!.text = cutVo.desc ?? '';
      Manager.loader.loadSpriteToSprit(cutVo.icon!, row.getComByPath(Sprite, 'icon')!, this.node);
      row.getComByPath(Label, 'layers')!.string = buffLayer > 1 ? `×${buffLayer}` : '';
    });
  }

  override onClickFrame(): void {
    this.close();
  }
}
