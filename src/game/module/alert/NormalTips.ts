import { Component, component, director, field, Label, Layout, Overflow } from '#engine';

const WIDEST = 600;

/** The text of a tip, wrapped when it is longer than the screen likes. */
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
    if (!this.isValid) return;
    const panel = this.node.children[0];
    if (panel && panel.width > WIDEST) {
      const layout = panel.getComponent(Layout);
      if (layout) layout.enabled = false;
      this.label.node.width = WIDEST;
      panel.width = WIDEST;
      this.label.overflow = Overflow.RESIZE_HEIGHT;
      if (layout) layout.enabled = true;
    }
    this.node.opacity = 255;
  }
}
