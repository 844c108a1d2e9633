import { Component, component, field } from '#engine';

/** Throws each piece once, to its left and up. Its first child is what bounces. */
@component('M31_SpringWall')
export class M31_SpringWall extends Component {
  /** Degrees above the way to the left. */
  @field(Number) angle = 70;
  /** Pixels a second. */
  @field(Number) power = 700;
  /** A steep angle of chance in its place. */
  @field(Boolean) isRandomAngle = false;
}
