import { Component, component, field, Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

const STAR_INTERVAL_SECONDS = 0.2;
const STAR_SOUNDS = [SoundDefine.ui_mergelv2, SoundDefine.ui_mergelv3, SoundDefine.ui_mergelv4];

/** The box at the end of the course. Its stars show how many balls have arrived. */
@component('JumpBallBox')
export class JumpBallBox extends Component {
  @field([Node]) startArr: Node[] = [];
  /** Number of balls needed for one, two and three stars. */
  @field(Number) startNum1 = 5;
  @field(Number) startNum2 = 10;
  @field(Number) startNum3 = 100;

  showStars(balls: number): void {
    const thresholds = [this.startNum1, this.startNum2, this.startNum3];
    for (const [i, star] of this.startArr.entries()) {
      star.active = balls >= thresholds[i];
      if (!star.active) continue;
      star.scale = 0;
      tween(star)
        .delay(i * STAR_INTERVAL_SECONDS)
        .call(() => Manager.audio.playAudio(STAR_SOUNDS[i]))
        .to(0.15, { scale: 1.5 })
        .to(0.1, { scale: 1 })
        .start();
    }
  }
}
