import { component } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { formatStr } from '#game/language/formatStr';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { PassType } from '../game/kinds';
import { Tab } from '../lobby/tabs';
import { RunResult } from './RunResult';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GameFail': M20_Pop_GameFail;
  }
}

/** Who has won so many chapters is told where he grows stronger. */
const KNOWS_LOBBY = 3;

/** The home has fallen: what the cleared waves bring, and where to grow stronger. */
@component('M20_Pop_GameFail')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameFail extends RunResult {
  override setInfo(): void {
    super.setInfo();
    const { mode, level, passType } = this.game!;
    const [best] = this.labelArr;
    best.node.setActive(passType === PassType.Default);
    best.string = formatStr('最高进度：第%d波', mode.getLvMaxRound(level));
    this.nodeArr[2].setActive(mode.rVo.curPassLv >= KNOWS_LOBBY);
  }

  onClickToRole(): void {
    this.leaveTo(Tab.Role);
  }

  onClickToEquip(): void {
    this.leaveTo(Tab.Equip);
  }

  private leaveTo(tab: Tab): void {
    this.onClickReward();
    Notifier.call(CallID.M20_GetMenuView)?.showTab(tab);
  }
}
