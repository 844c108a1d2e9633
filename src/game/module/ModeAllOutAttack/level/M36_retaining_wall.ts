import { Component, component, field, Vec2 } from '#engine';

/** A wall that pushes away every unit that touches it. */
@component('M36_retaining_wall')
export class M36_retaining_wall extends Component {
  /** Distance by which a unit is pushed in each frame. */
  @field(Vec2) forceVec2 = new Vec2();
  /**
   * Whether the wall is part of a larger wall. It then pushes units away from the middle of the larger wall, and the
   * signs of `forceVec2` are ignored.
   */
  @field(Boolean) isWhole = false;
}
