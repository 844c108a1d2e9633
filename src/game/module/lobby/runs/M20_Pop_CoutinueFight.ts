import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { deleteSavedRun, resumeRun, type SavedRun } from './startRun';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_CoutinueFight': M20_Pop_CoutinueFight;
  }
}

/** Asks the player whether to continue or give up an interrupted run. */
@component('M20_Pop_CoutinueFight')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_CoutinueFight extends Pop<SavedRun & { instead?: () => void }> {
  onClickCoutinueFight(): void {
    void resumeRun();
    this.close();
  }

  /** Click handler. The player has to confirm, because giving up can't be undone. */
  onClickGiveUp(): void {
    // `instead` starts the run that the player requested before this question appeared. It only deletes the stored run
    // once the player has paid for the new one.
    const { instead } = this.param;
    AlertManager.showSelectAlert({
      title: '提示',
      desc: '放弃后无法继续这场战斗，确定放弃吗？',
      confirmText: '放弃',
      confirm: () => {
        if (!instead) deleteSavedRun();
        this.close(instead);
      },
    });
  }
}
