import { Component, component, field } from '#engine';

/** A spring that throws each bullet once, up and to the left. The first child of its node is the part that bounces. */
@component('M31_SpringWall')
export class M31_SpringWall extends Component {
  /** Angle of the throw in degrees. 0 is straight to the left, and 90 is straight up. */
  @field(Number) angle = 70;
  /** Speed of the throw in pixels per second. */
  @field(Number) power = 700;
  /** Whether to throw at a random steep angle instead of `angle`. */
  @field(Boolean) isRandomAngle = false;
}
