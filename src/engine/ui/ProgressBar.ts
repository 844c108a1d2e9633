import { Component } from '../core/component';
import { component, field } from '../core/registry';
import { fieldWithRefresh } from './fieldWithRefresh';
import { FillType, Sprite, SpriteType } from './Sprite';

export enum ProgressMode {
  /** The bar grows to the right. */
  HORIZONTAL,
  /** The bar grows upwards. */
  VERTICAL,
  /** The bar keeps its size, and `progress` determines which part of its image is visible. */
  FILLED,
}

/** Displays a progress value from 0 to 1. */
@component('ProgressBar')
export class ProgressBar extends Component {
  @fieldWithRefresh(Number) progress = 1;
  @fieldWithRefresh(Sprite) barSprite: Sprite | null = null;
  /** Length of the full bar in design pixels, or 0 to use the original length of `barSprite`. */
  @field(Number) totalLength = 0;
  @fieldWithRefresh(ProgressMode) mode = ProgressMode.HORIZONTAL;
  /** Whether the bar grows in the opposite direction. */
  @fieldWithRefresh(Boolean) reverse = false;

  private isReady = false;

  override onLoad(): void {
    this.isReady = true;
    this.refresh();
  }

  refresh(): void {
    const { barSprite: bar, reverse } = this;
    if (!bar || !this.isReady) return;
    this.totalLength ||= this.mode === ProgressMode.VERTICAL ? bar.node.height : bar.node.width;
    const progress = Math.min(1, Math.max(0, this.progress || 0));
    if (this.mode === ProgressMode.FILLED) {
      bar.type = SpriteType.FILLED;
      const isRadial = bar.fillType === FillType.RADIAL;
      if (reverse && !isRadial) bar.fillStart = 1;
      bar.fillRange = reverse ? -progress : progress;
    } else if (this.mode === ProgressMode.HORIZONTAL) {
      this.moveAnchorToEdge(reverse ? 1 : 0, bar.node.anchorY);
      bar.node.width = this.totalLength * progress;
    } else {
      this.moveAnchorToEdge(bar.node.anchorX, reverse ? 1 : 0);
      bar.node.height = this.totalLength * progress;
    }
  }

  /** Moves the bar's anchor point to the edge at which the bar starts, without moving the bar itself. */
  private moveAnchorToEdge(anchorX: number, anchorY: number): void {
    const { node } = this.barSprite!;
    node.x += (anchorX - node.anchorX) * node.width * node.scaleX;
    node.y += (anchorY - node.anchorY) * node.height * node.scaleY;
    node.setAnchorPoint(anchorX, anchorY);
  }
}
