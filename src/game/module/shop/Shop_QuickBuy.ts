import { component } from '#engine';
import { PackButton } from './PackButton';

/** How far below its dialog it stands. */
const BELOW = 50;

/** The same offer, below a dialog of something else. */
@component('Shop_QuickBuy')
export class Shop_QuickBuy extends PackButton {
  override onEnable(): void {
    super.onEnable();
    this.node.y = -this.node.parent!.height / 2 - BELOW;
  }
}
