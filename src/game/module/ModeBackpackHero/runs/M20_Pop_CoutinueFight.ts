import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { dropStoredRun, resumeRun } from './startRun';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_CoutinueFight': M20_Pop_CoutinueFight;
  }
}

/** A run was closed before its end: the player goes on with it, or gives it up. */
@component('M20_Pop_CoutinueFight')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_CoutinueFight extends Pop<{ instead?: () => void }> {
  onClickCoutinueFight(): void {
    void resumeRun();
    this.close();
  }

  /** It can't be had back: he is asked twice. */
  onClickGiveUp(): void {
    // Starts what the player was about to play when he was asked.
    const { instead } = this.param;
    AlertManager.showSelectAlert({
      title: '提示',
      desc: '放弃后无法继续这场战斗，确定放弃吗？',
      confirmText: '放弃',
      confirm: () => {
        dropStoredRun();
        this.close(instead);
      },
    });
  }
}
