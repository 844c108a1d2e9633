import { Component, component, field, Node } from '#engine';

/** On the root of every level. */
@component('MAOAMapSetting')
export class MAOAMapSetting extends Component {
  /** Where the enemy comes down: left and right end of each stretch, one after the other. */
  @field([Number]) xAxisRange = [-350, 0];
  /** Seconds that the launcher takes for a soldier, at least 0.1. */
  @field(Number) myMonsterCreateTime = 0.8;
  /** Gates copy enemies, too. */
  @field(Boolean) isOtherDouble = false;
  /** Drawn above the units. */
  @field([Node]) entityTopNodes: Node[] = [];
}
