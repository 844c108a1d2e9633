import { Component, component, field } from '#engine';

/** A spring that throws each piece once, up and to the left. Its first child is the part that bounces. */
@component('M31_SpringWall')
export class M31_SpringWall extends Component {
  /** Degrees upwards from the direction to the left. */
  @field(Number) angle = 70;
  /** Speed of the throw in pixels per second. */
  @field(Number) power = 700;
  /** Whether to throw at a random steep angle instead of `angle`. */
  @field(Boolean) isRandomAngle = false;
}
