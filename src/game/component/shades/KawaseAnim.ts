import { Component, component, RenderComponent, tween, Vec2 } from '#engine';

const SHARP = 5000;
const SOFT = 500;

/** Lets its picture pulse between blurred and sharp, twice a second and also in a pause. */
@component('KawaseAnim')
export class KawaseAnim extends Component {
  resolution = 0;
  private readonly pixels = new Vec2();

  override onLoad(): void {
    tween<KawaseAnim>(this)
      .to(0.5, { resolution: SHARP })
      .to(0.5, { resolution: SOFT })
      .union()
      .repeatForever()
      .start();
  }

  override update(): void {
    this.pixels.setVal(this.resolution, this.resolution);
    this.getComponent(RenderComponent)?.getMaterial(0).setProperty('resolution', this.pixels);
  }
}
