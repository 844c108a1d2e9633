import { Component, component, field, Node, Vec2 } from '#engine';
import { FALL, launch, placeAt, type Throw } from '#game/module/fight/Bullet/arrowFlight';

/** Seconds of the flight that are shown, for each unit of the throw's strength. */
const SHOWN = 0.7 / FALL;

const place = new Vec2();

/** The first part of a knife's way, as a row of dots: the stronger the throw, the longer. */
@component('AimArc')
export class AimArc extends Component {
  @field([Node]) dots: Node[] = [];

  show(aim: Throw, speed: number): void {
    const seconds = SHOWN * launch(aim, place).length();
    const { dots } = this;
    for (let i = 0; i < dots.length; i++) {
      placeAt(aim, speed, ((i + 1) / dots.length) * seconds, place);
      dots[i].setPosition(place.x, place.y);
    }
  }
}
