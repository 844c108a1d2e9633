import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Asks a player who has come some way how he likes the game. Who says so rates it in the store. */
@component('M3_PopLikeGameView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M3_PopLikeGameView extends Pop {
  override onClickFrame(): void {
    this.close();
  }

  /** Click handler: whatever he answers, he isn't asked again. */
  override onBtn(_event: unknown, answer: string): void {
    Manager.vo.userVo.ispoplikegame = false;
    Manager.vo.saveUserData();
    if (answer === 'yes') quorinSdk.goRate();
    this.close();
  }
}
