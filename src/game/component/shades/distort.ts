import { Component, component, field, Node, Slider, Sprite } from '#engine';

const MAX_RIPPLE_SECONDS = 20;

/** Distorts an image with ripples that are controlled by a slider. No prefab uses this component. */
@component('distort')
export class distort extends Component {
  @field(Slider) slider!: Slider;
  @field(Node) bg!: Node;

  override start(): void {
    this.slider.node.on('slide', this.onSlide, this);
  }

  private onSlide({ progress }: Slider): void {
    this.bg
      .getComponent(Sprite)!
      .getMaterial(0)
      .setProperty('time', MAX_RIPPLE_SECONDS * progress);
  }
}
