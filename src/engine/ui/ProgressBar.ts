import { Component } from '../core/component';
import { component, field } from '../core/registry';
import { FillType, Sprite, SpriteType } from './Sprite';
import { shownField } from './shownField';

export enum ProgressMode {
  /** The bar's node grows to the right. */
  HORIZONTAL,
  /** It grows upward. */
  VERTICAL,
  /** The bar's picture is uncovered as its sprite fills. */
  FILLED,
}

/** Shows a part of a whole, 0..1. */
@component('ProgressBar')
export class ProgressBar extends Component {
  @shownField(Number) progress = 1;
  @shownField(Sprite) barSprite: Sprite | null = null;
  /** Length of the full bar; 0 = as long as its node was designed. */
  @field(Number) totalLength = 0;
  @shownField(ProgressMode) mode = ProgressMode.HORIZONTAL;
  /** Grows the other way. */
  @shownField(Boolean) reverse = false;

  private isReady = false;

  override onLoad(): void {
    this.isReady = true;
    this.changed();
  }

  changed(): void {
    const { barSprite: bar, reverse } = this;
    if (!bar || !this.isReady) return;
    this.totalLength ||= this.mode === ProgressMode.VERTICAL ? bar.node.height : bar.node.width;
    const part = Math.min(1, Math.max(0, this.progress || 0));
    if (this.mode === ProgressMode.FILLED) {
      bar.type = SpriteType.FILLED;
      const isRadial = bar.fillType === FillType.RADIAL;
      if (reverse && !isRadial) bar.fillStart = 1;
      bar.fillRange = reverse ? -part : part;
    } else if (this.mode === ProgressMode.HORIZONTAL) {
      this.holdEdge(reverse ? 1 : 0, bar.node.anchorY);
      bar.node.width = this.totalLength * part;
    } else {
      this.holdEdge(bar.node.anchorX, reverse ? 1 : 0);
      bar.node.height = this.totalLength * part;
    }
  }

  /** Moves the bar's anchor to the edge it grows from, without moving the bar. */
  private holdEdge(anchorX: number, anchorY: number): void {
    const { node } = this.barSprite!;
    node.x += (anchorX - node.anchorX) * node.width * node.scaleX;
    node.y += (anchorY - node.anchorY) * node.height * node.scaleY;
    node.setAnchorPoint(anchorX, anchorY);
  }
}
