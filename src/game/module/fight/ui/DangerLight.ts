import { Component, component, field } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

/** Beats a second when the glow begins, and how many more at the line. */
const CALM = 0.8;
const HURRY = 1.4;
/** Strength from which on they are heard. */
const LOUD = 0.35;
/** How fast it takes on a new strength. */
const GLIDE = 4;

/** Glows before the line that no enemy may cross while one comes near, in beats that quicken. */
@component('DangerLight')
export class DangerLight extends Component {
  /** Distance from the line at which he is noticed. */
  @field(Number) near = 800;
  private goal = 0;
  private strength = 0;
  /** Counts beats. */
  private time = 0;

  /** `gap` is what is left between him and the line; `line` is its height. */
  warn(gap: number, line: number): void {
    this.goal = Math.min(Math.max(1 - gap / this.near, 0), 1);
    this.node.y = line;
  }

  /** Each frame of the running fight. */
  beat(dt: number): void {
    this.strength += (this.goal - this.strength) * Math.min(GLIDE * dt, 1);
    const before = Math.floor(this.time);
    this.time += dt * (CALM + HURRY * this.strength);
    const isNew = Math.floor(this.time) > before;
    if (isNew && this.strength > LOUD) Manager.audio.playAudio(SoundDefine.sfx_danger);
    const fading = 1 - (this.time % 1);
    this.node.opacity = 255 * Math.sqrt(this.strength) * (0.55 + 0.45 * fading);
  }
}
