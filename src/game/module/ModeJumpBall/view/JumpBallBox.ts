import { Component, component, field, Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

/** Seconds from star to star. */
const NEXT = 0.2;
const CHIMES = [SoundDefine.ui_mergelv2, SoundDefine.ui_mergelv3, SoundDefine.ui_mergelv4];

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
      if (!star.active) continue;
      star.scale = 0;
      tween(star)
        .delay(i * NEXT)
        .call(() => Manager.audio.playAudio(CHIMES[i]))
        .to(0.15, { scale: 1.5 })
        .to(0.1, { scale: 1 })
        .start();
    }
  }
}
