import { Component, component, field } from '#engine';
import { Game } from '#game/module/fight/Game';

/** Lies far behind the field: it goes a part of the way with the camera. */
@component('FarLand')
export class FarLand extends Component {
  @field(Number) share = 0.6;

  override lateUpdate(): void {
    const camera = Game.mgr?.gameCamera.position;
    if (camera) this.node.setPosition(this.share * camera.x, this.share * camera.y);
  }
}
