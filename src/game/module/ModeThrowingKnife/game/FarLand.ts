import { Component, component, field } from '#engine';
import { Game } from '#game/module/fight/Game';

/** A distant background with a parallax effect. `share` is the fraction of the camera's movement that it follows. */
@component('FarLand')
export class FarLand extends Component {
  @field(Number) share = 0.6;

  override lateUpdate(): void {
    const camera = Game.mgr?.gameCamera.position;
    if (camera) this.node.setPosition(this.share * camera.x, this.share * camera.y);
  }
}
