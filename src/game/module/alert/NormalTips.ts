import { Component, component, director, field, Label, Layout, Overflow, tween } from '#engine';

const MAX_TIP_WIDTH = 600;
/** Total space above and below the text within the background band, in px. */
const BACKGROUND_PADDING = 36;
/** Vertical distance between two tips at the same position, in px. */
const TIP_GAP = 10;
/** Seconds that an older tip takes to move up. */
const TIP_RISE_SECONDS = 0.15;
/**
 * Two tips count as being at the same position if their vertical distance is at most this, in px. Tips rise slowly, so
 * the older tip is always a little higher.
 */
const SAME_POSITION_TOLERANCE = 60;

/** Displays the text of a tip on a background band. Long texts are wrapped. */
@component('NormalTips')
export class NormalTips extends Component {
  @field(Label) label!: Label;

  /** Sets the text. The tip becomes visible in the next frame, when the width of the text is known. */
  setText(text: string): this {
    this.label.overflow = Overflow.NONE;
    this.label.string = text;
    this.node.opacity = 0;
    director.callOnNextFrame(() => this.fit());
    return this;
  }

  private fit(): void {
    const band = this.isValid && this.node.children[0];
    if (!band) return;
    if (band.width > MAX_TIP_WIDTH) {
      const layout = band.getComponent(Layout);
      if (layout) layout.enabled = false;
      this.label.node.width = MAX_TIP_WIDTH;
      band.width = MAX_TIP_WIDTH;
      this.label.overflow = Overflow.RESIZE_HEIGHT;
      if (layout) layout.enabled = true;
    }
    this.label.measureText();
    band.height = this.label.node.height + BACKGROUND_PADDING;
    this.node.opacity = 255;
    this.moveOlderTipsUp(band.height + TIP_GAP);
  }

  /** Moves older tips at the same position up to make space for this one. */
  private moveOlderTipsUp(height: number): void {
    const { node } = this;
    const older = (node.parent?.children ?? [])
      .slice(0, node.getSiblingIndex())
      .filter(
        (tip) =>
          tip.getComponent(NormalTips) && Math.abs(tip.x - node.x) < MAX_TIP_WIDTH / 2 && tip.y >= node.y,
      )
      .sort((a, b) => a.y - b.y);
    let maxTipY = node.y + height + SAME_POSITION_TOLERANCE;
    for (const tip of older) {
      if (tip.y >= maxTipY) return;
      maxTipY = tip.y + 2 * height;
      tween(tip).by(TIP_RISE_SECONDS, { y: height }).start();
    }
  }
}
