import { Component, component, field, Node, tween } from '#engine';

/** Seconds from star to star. */
const NEXT = 0.15;

/** Where the course ends. Its stars tell how many balls have come. */
@component('JumpBallBox')
export class JumpBallBox extends Component {
  @field([Node]) startArr: Node[] = [];
  /** Balls for one, two and three stars. */
  @field(Number) startNum1 = 5;
  @field(Number) startNum2 = 10;
  @field(Number) startNum3 = 100;

  light(balls: number): void {
    const wanted = [this.startNum1, this.startNum2, this.startNum3];
    for (const [i, star] of this.startArr.entries()) {
      star.active = balls >= wanted[i];
      star.scale = 0;
      tween(star)
        .delay(i * NEXT)
        .to(0.15, { scale: 1.5 })
        .to(0.1, { scale: 1 })
        .start();
    }
  }
}
