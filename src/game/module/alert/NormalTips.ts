import { Component, component, director, field, Label, Layout, Overflow, tween } from '#engine';

const WIDEST = 600;
/** Room above and below the text on its band. */
const MARGIN = 36;
/** Between two tips of one place, and how long the older one takes to make room. */
const GAP = 10;
const LIFT_SECONDS = 0.15;
/** Tips rise while they stand, so that an older one may be this far ahead. */
const AHEAD = 60;

/** The text of a tip on its band, wrapped when it is longer than the screen likes. */
@component('NormalTips')
export class NormalTips extends Component {
  @field(Label) label!: Label;

  /** Shown from the next frame on, when the text's width is known. */
  setText(text: string): this {
    this.label.overflow = Overflow.NONE;
    this.label.string = text;
    this.node.opacity = 0;
    director.nextTurn(() => this.fit());
    return this;
  }

  private fit(): void {
    const band = this.isValid && this.node.children[0];
    if (!band) return;
    if (band.width > WIDEST) {
      const layout = band.getComponent(Layout);
      if (layout) layout.enabled = false;
      this.label.node.width = WIDEST;
      band.width = WIDEST;
      this.label.overflow = Overflow.RESIZE_HEIGHT;
      if (layout) layout.enabled = true;
    }
    this.label.measure();
    band.height = this.label.node.height + MARGIN;
    this.node.opacity = 255;
    this.liftOlder(band.height + GAP);
  }

  /** Those that stand at its place make room above it. */
  private liftOlder(height: number): void {
    const { node } = this;
    const older = (node.parent?.children ?? [])
      .slice(0, node.getSiblingIndex())
      .filter(
        (tip) => tip.getComponent(NormalTips) && Math.abs(tip.x - node.x) < WIDEST / 2 && tip.y >= node.y,
      )
      .sort((a, b) => a.y - b.y);
    let edge = node.y + height + AHEAD;
    for (const tip of older) {
      if (tip.y >= edge) return;
      edge = tip.y + 2 * height;
      tween(tip).by(LIFT_SECONDS, { y: height }).start();
    }
  }
}
