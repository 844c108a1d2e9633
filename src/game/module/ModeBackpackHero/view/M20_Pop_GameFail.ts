import { component } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { formatStr } from '#game/language/formatStr';
import { UIManager } from '#game/manager/UIManager';
import { Tab } from '#game/module/lobby/tabs';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { PassType } from '../game/definitions';
import { RunResultPopup } from './RunResultPopup';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GameFail': M20_Pop_GameFail;
  }
}

/**
 * The buttons that open lobby pages appear after this many completed chapters. Newer players don't know these pages
 * yet.
 */
const MIN_PASSED_CHAPTERS_FOR_LOBBY_BUTTONS = 3;

/**
 * Appears when the hero has died. Shows the rewards for the waves that were won, and offers to open pages where the
 * player can become stronger.
 */
@component('M20_Pop_GameFail')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameFail extends RunResultPopup {
  override setInfo(): void {
    super.setInfo();
    const { mode, level, passType } = this.game!;
    const [best] = this.labelArr;
    best.node.setActive(passType === PassType.Default);
    best.string = formatStr('最高进度：第%d波', mode.getLvMaxRound(level));
    this.nodeArr[2].setActive(mode.rVo.curPassLv >= MIN_PASSED_CHAPTERS_FOR_LOBBY_BUTTONS);
  }

  onClickToRole(): void {
    this.returnToLobbyTab(Tab.Role);
  }

  onClickToEquip(): void {
    this.returnToLobbyTab(Tab.Equip);
  }

  private returnToLobbyTab(tab: Tab): void {
    const challengeViewPath = this.game?.curActivity?.prefab;
    this.onClickReward();
    // After a challenge, its view normally opens again, but it would cover the page that the player wants to see.
    if (challengeViewPath) UIManager.removeFromQueue(challengeViewPath);
    Notifier.call(CallID.M20_GetMenuView)?.showTab(tab);
  }
}
