import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Asks whether the player likes the game. If so, opens the app store for a rating. */
@component('M3_PopLikeGameView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M3_PopLikeGameView extends Pop {
  override onClickFrame(): void {
    this.close();
  }

  /** Click handler of both buttons. The player is never asked again, whatever the answer is. */
  override onBtn(_event: unknown, answer: string): void {
    Manager.vo.userVo.ispoplikegame = false;
    Manager.vo.saveUserData();
    if (answer === 'yes') quorinSdk.goRate();
    this.close();
  }
}
