import { Component, component, field, Node, Slider, Sprite } from '#engine';

const WHOLE = 20;

/** Ripples a picture by a slider. */
@component('distort')
export class distort extends Component {
  @field(Slider) slider!: Slider;
  @field(Node) bg!: Node;

  override start(): void {
    this.slider.node.on('slide', this.ripple, this);
  }

  private ripple({ progress }: Slider): void {
    this.bg
      .getComponent(Sprite)!
      .getMaterial(0)
      .setProperty('time', WHOLE * progress);
  }
}
