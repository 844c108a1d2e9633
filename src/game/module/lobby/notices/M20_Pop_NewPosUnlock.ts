/*
 * A popup that closes on a click on its frame and then runs the caller's optional callback.
 */
import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_NewPosUnlock': M20_Pop_NewPosUnlock;
  }
}

/** Announces that a new equipment slot is unlocked. */
@component('M20_Pop_NewPosUnlock')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_NewPosUnlock extends Pop<{ cb?: () => void } | undefined> {
  override onClickFrame(): void {
    this.close();
  }

  override onClose(): void {
    super.onClose();
    // The view can be opened without parameters, so both `param` and `cb` may be missing here.
    this.param?.cb?.();
  }
}
