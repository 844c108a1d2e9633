import { Component, component, field, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/**
 * Fits a column that can't scroll to the height of the screen. If there is too little space, the column is scaled down.
 * If there is extra space, the footer moves down, where it is easier to reach with the thumb.
 */
@component('ShrinkToFit')
export class ShrinkToFit extends Component {
  /** The footer, which moves down if there is extra space. */
  @field(Node) foot: Node | null = null;

  private originalHeight = 0;
  private originalFooterY = 0;

  override onLoad(): void {
    this.originalHeight = this.node.height;
    this.originalFooterY = this.foot?.y ?? 0;
  }

  override onEnable(): void {
    Notifier.addListener(ListenID.ScreenMatch_Finish, this.fit, this);
  }

  override onDisable(): void {
    Notifier.removeListener(ListenID.ScreenMatch_Finish, this.fit, this);
  }

  private fit(): void {
    const extraHeight = this.node.height - this.originalHeight;
    this.node.scale = Math.min(1, this.node.height / this.originalHeight);
    if (this.foot) this.foot.y = this.originalFooterY - Math.max(0, extraHeight) / 2;
  }
}
