import { Component, component } from '#engine';

/** Distance of the line that the dragon must not cross, from which on the ground before it glows. */
const NEAR = 650;
/** Beats a second when the glow begins, and how many more at the line. */
const CALM = 0.8;
const HURRY = 1.7;
/** How fast it takes on a new strength. */
const GLIDE = 4;

/** Glows before the hero's line while the dragon comes near, in beats that quicken. */
@component('DangerLight')
export class DangerLight extends Component {
  private goal = 0;
  private strength = 0;
  /** Counts beats. */
  private time = 0;

  /** `gap` is what is left between dragon and line; `line` is its height. */
  warn(gap: number, line: number): void {
    this.goal = Math.min(Math.max(1 - gap / NEAR, 0), 1);
    this.node.y = line;
  }

  override update(dt: number): void {
    this.strength += (this.goal - this.strength) * Math.min(GLIDE * dt, 1);
    this.time += dt * (CALM + HURRY * this.strength);
    const beat = (1 - (this.time % 1)) ** 2;
    this.node.opacity = 255 * this.strength * (0.4 + 0.6 * beat);
  }
}
