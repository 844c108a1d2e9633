import { Component, component, RenderComponent, tween, Vec2 } from '#engine';

const SHARP_IMAGE_RESOLUTION = 5000;
const BLURRED_IMAGE_RESOLUTION = 500;

/**
 * Makes its image pulse between blurred and sharp once per second, even while the fight is paused. No prefab uses this
 * component.
 */
@component('KawaseAnim')
export class KawaseAnim extends Component {
  imageResolution = 0;
  private readonly resolutionUniform = new Vec2();

  override onLoad(): void {
    tween<KawaseAnim>(this)
      .to(0.5, { imageResolution: SHARP_IMAGE_RESOLUTION })
      .to(0.5, { imageResolution: BLURRED_IMAGE_RESOLUTION })
      .union()
      .repeatForever()
      .start();
  }

  override update(): void {
    this.resolutionUniform.setVal(this.imageResolution, this.imageResolution);
    this.getComponent(RenderComponent)?.getMaterial(0).setProperty('resolution', this.resolutionUniform);
  }
}
