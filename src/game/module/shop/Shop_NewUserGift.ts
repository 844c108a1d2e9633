import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Shows the contents of the starter pack. */
@component('Shop_NewUserGift')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class Shop_NewUserGift extends Pop {
  override onClickFrame(): void {
    this.close();
  }
}
