import { Component, component, field, Vec2 } from '#engine';

/** Pushes whoever touches it. */
@component('M36_retaining_wall')
export class M36_retaining_wall extends Component {
  /** In units a frame. */
  @field(Vec2) forceVec2 = new Vec2();
  /** Part of a whole that pushes away from its middle, and onwards: only the sizes of the force count. */
  @field(Boolean) isWhole = false;
}
