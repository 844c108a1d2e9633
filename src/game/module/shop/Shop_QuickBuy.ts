import { component } from '#engine';
import { StarterPackButton } from './StarterPackButton';

/** Vertical distance between the dialog and the offer below it, in px. */
const OFFER_OFFSET_Y = 50;

/** Button that offers the starter pack below some dialogs. */
@component('Shop_QuickBuy')
export class Shop_QuickBuy extends StarterPackButton {
  override onEnable(): void {
    super.onEnable();
    this.node.y = -this.node.parent!.height / 2 - OFFER_OFFSET_Y;
  }
}
