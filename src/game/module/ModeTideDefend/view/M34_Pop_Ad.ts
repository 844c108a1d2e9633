import { component, field, Label } from '#engine';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { TideDefendModel, UNSET_EXIT_TIME } from '../TideDefendModel';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeTideDefend/M34_Pop_Ad': M34_Pop_Ad;
  }
}

/**
 * Tells the player that a level is locked for a while after leaving it. A rewarded ad unlocks the level immediately.
 * Nothing opens this view at present.
 */
@component('M34_Pop_Ad')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M34_Pop_Ad extends Pop<Readonly<MiniGameLvRow>> {
  @field(Label) desc!: Label;

  override setInfo(): void {
    const minutes = TideDefendModel.instance.getMinutesUntilUnlock(this.param.id);
    this.desc.string = formatStr('战斗准备中，%d分钟后开启。是否观看视频直接进入?', minutes);
  }

  /** Click handler of the ad button. Called after the player has watched the ad. */
  onVideo(): void {
    const { instance } = TideDefendModel;
    instance.setTideRecordFreshTime(UNSET_EXIT_TIME, this.param.id);
    instance.recordVo.SaveData();
    this.close();
  }
}
