import { Component, component, director, field, Label, Layout, Overflow, tween } from '#engine';

const MAX_TIP_WIDTH = 600;
/** Total space above and below the text, inside the band behind it. */
const BAND_PADDING = 36;
/** Distance between two tips at the same place, and the seconds in which the older one moves up. */
const TIP_GAP = 10;
const MOVE_UP_SECONDS = 0.15;
/** An older tip at the same place may already be this much higher, because tips rise slowly while they are visible. */
const MAX_HEIGHT_DIFFERENCE = 60;

/** The text of a tip, with a band behind it. Long texts are wrapped. */
@component('NormalTips')
export class NormalTips extends Component {
  @field(Label) label!: Label;

  /** Sets the text. It becomes visible in the next frame, when its width is known. */
  setText(text: string): this {
    this.label.overflow = Overflow.NONE;
    this.label.string = text;
    this.node.opacity = 0;
    director.callNextFrame(() => this.fit());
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
    this.label.measure();
    band.height = this.label.node.height + BAND_PADDING;
    this.node.opacity = 255;
    this.moveOlderTipsUp(band.height + TIP_GAP);
  }

  /** Moves older tips at the same place up, to make space for this one. */
  private moveOlderTipsUp(height: number): void {
    const { node } = this;
    const older = (node.parent?.children ?? [])
      .slice(0, node.getSiblingIndex())
      .filter(
        (tip) =>
          tip.getComponent(NormalTips) && Math.abs(tip.x - node.x) < MAX_TIP_WIDTH / 2 && tip.y >= node.y,
      )
      .sort((a, b) => a.y - b.y);
    let edge = node.y + height + MAX_HEIGHT_DIFFERENCE;
    for (const tip of older) {
      if (tip.y >= edge) return;
      edge = tip.y + 2 * height;
      tween(tip).by(MOVE_UP_SECONDS, { y: height }).start();
    }
  }
}
