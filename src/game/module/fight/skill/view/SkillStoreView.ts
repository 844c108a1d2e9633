import { component, field } from '#engine';
import { GridView } from '#game/component/gridview/GridView';
import { MVC } from '#game/framework/MVC';
import { ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { SkillCellData } from './cells';

/** Lists the current mode's skills, except for those that are hidden from players. */
@component('SkillStoreView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class SkillStoreView extends MVC.BaseView {
  @field(GridView) skillScroll!: GridView<SkillCellData>;

  override onOpen(): void {
    this.skillScroll.loadData(ModeCfg.Skill.filter({ show: 1 }).map(({ id }) => ({ skillId: id })));
  }

  override onClickFrame(): void {
    this.close();
  }
}
