import { component } from '#engine';
import { PackButton } from './PackButton';

/** Distance of the offer below its dialog. */
const OFFSET_Y = 50;

/** Offers the new-user pack below a dialog about something else. */
@component('Shop_QuickBuy')
export class Shop_QuickBuy extends PackButton {
  override onEnable(): void {
    super.onEnable();
    this.node.y = -this.node.parent!.height / 2 - OFFSET_Y;
  }
}
