import { Component, component, field, Node } from '#engine';

/** The settings of a level. This component is on the root node of the level's map. */
@component('MAOAMapSetting')
export class MAOAMapSetting extends Component {
  /** The x ranges in which enemies choose their first target, as a flat list: [left, right, left, right, …]. */
  @field([Number]) xAxisRange = [-350, 0];
  /** Seconds that the launcher takes to prepare a soldier, at least 0.1. */
  @field(Number) myMonsterCreateTime = 0.8;
  /** Whether gates also multiply enemies. */
  @field(Boolean) isOtherDouble = false;
  /** Nodes of the map that are drawn above the units. */
  @field([Node]) entityTopNodes: Node[] = [];
}
