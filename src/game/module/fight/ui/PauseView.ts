import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';

/** A view that testers open to pause the fight. */
@component('PauseView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class PauseView extends Pop {
  override onClickFrame(): void {
    this.close();
  }
}
