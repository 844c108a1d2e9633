import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import type { AccelerateCtr } from '#game/module/fight/ui/AccelerateCtr';
import type { GameSpeedKey } from '#game/module/fight/world/speed';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_UnlockSpeed': M20_Pop_UnlockSpeed;
  }
}

/** Offers a higher game speed in exchange for a rewarded ad. The speed stays unlocked until the end of the run. */
@component('M20_Pop_UnlockSpeed')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_UnlockSpeed extends Pop<{ ts: AccelerateCtr; type: GameSpeedKey }> {
  /** Called when the player has watched the rewarded ad. */
  onClickUnlock(): void {
    const { ts, type } = this.param;
    ts.setUnlock(type);
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
