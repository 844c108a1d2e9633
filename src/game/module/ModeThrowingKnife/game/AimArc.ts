import { Component, component, field, Node, Vec2 } from '#engine';
import {
  getKnifePosition,
  getThrowVelocity,
  KNIFE_GRAVITY,
  type Throw,
} from '#game/module/fight/Bullet/knifeFlight';

/** How many seconds of the flight are displayed for each unit of the knife's initial speed. */
const FLIGHT_PREVIEW_SECONDS_PER_SPEED_UNIT = 0.7 / KNIFE_GRAVITY;

const tempDotPosition = new Vec2();

/** Displays the first part of a knife's flight as a row of dots. The stronger the throw is, the longer the row is. */
@component('AimArc')
export class AimArc extends Component {
  @field([Node]) dots: Node[] = [];

  show(aim: Throw, speed: number): void {
    const seconds = FLIGHT_PREVIEW_SECONDS_PER_SPEED_UNIT * getThrowVelocity(aim, tempDotPosition).length();
    const { dots } = this;
    for (let i = 0; i < dots.length; i++) {
      getKnifePosition(aim, speed, ((i + 1) / dots.length) * seconds, tempDotPosition);
      dots[i].setPosition(tempDotPosition.x, tempDotPosition.y);
    }
  }
}
