import { Component, component, field, Node } from '#engine';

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
  /** Height for which the column was last fitted. */
  private fittedHeight = 0;

  override onLoad(): void {
    this.originalHeight = this.fittedHeight = this.node.height;
    this.originalFooterY = this.foot?.y ?? 0;
  }

  /** Fits the column again when its height has changed, for example because the player has resized the window. */
  override update(): void {
    if (this.node.height !== this.fittedHeight) this.fit();
  }

  private fit(): void {
    this.fittedHeight = this.node.height;
    const extraHeight = this.node.height - this.originalHeight;
    this.node.scale = Math.min(1, this.node.height / this.originalHeight);
    if (this.foot) this.foot.y = this.originalFooterY - Math.max(0, extraHeight) / 2;
  }
}
