import { Component, component, field, Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

const STAR_INTERVAL_SECONDS = 0.2;
const STAR_SOUND_IDS = [SoundDefine.ui_mergelv2, SoundDefine.ui_mergelv3, SoundDefine.ui_mergelv4];

/** The box at the end of the course. Its stars show how many balls have arrived. */
@component('JumpBallBox')
export class JumpBallBox extends Component {
  @field([Node]) startArr: Node[] = [];
  /** Minimum number of balls for the first star. */
  @field(Number) startNum1 = 5;
  /** Minimum number of balls for the second star. */
  @field(Number) startNum2 = 10;
  /** Minimum number of balls for the third star. */
  @field(Number) startNum3 = 100;

  showStars(balls: number): void {
    const thresholds = [this.startNum1, this.startNum2, this.startNum3];
    for (const [i, star] of this.startArr.entries()) {
      star.active = balls >= thresholds[i];
      if (!star.active) continue;
      star.scale = 0;
      tween(star)
        .delay(i * STAR_INTERVAL_SECONDS)
        .call(() => Manager.audio.playAudio(STAR_SOUND_IDS[i]))
        .to(0.15, { scale: 1.5 })
        .to(0.1, { scale: 1 })
        .start();
    }
  }
}
