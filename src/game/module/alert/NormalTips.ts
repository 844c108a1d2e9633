import { Component, component, director, field, Label, Layout, Overflow } from '#engine';

const WIDEST = 600;
/** Room above and below the text on its band. */
const MARGIN = 36;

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
  }
}
