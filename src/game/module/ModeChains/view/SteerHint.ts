import { Component, component, field, Node, tween } from '#engine';
import type { ChainsWorld } from '../game/ChainsWorld';
import { PassType } from '../game/kinds';

const SWAY = { seconds: 1.2, turn: 25, grow: 1.12 };

/** Arrows on the ground around the hero, where a thumb does more than to push him aside: until it has. */
@component('SteerHint')
export class SteerHint extends Component {
  @field(Node) turn!: Node;
  @field(Node) walk!: Node;

  begin({ passType, roleY }: ChainsWorld): void {
    const { node, turn, walk } = this;
    turn.active = passType === PassType.D360;
    walk.active = passType === PassType.Move;
    node.active = turn.active || walk.active;
    node.y = roleY;
    const { seconds, turn: angle, grow } = SWAY;
    const there = turn.active ? { angle } : { scale: grow };
    const back = turn.active ? { angle: -angle } : { scale: 1 };
    tween(node)
      .to(seconds, there, { easing: 'sineInOut' })
      .to(seconds, back, { easing: 'sineInOut' })
      .union()
      .repeatForever()
      .start();
  }

  end(): void {
    if (!this.node.active) return;
    tween(this.node).stopLast().to(0.3, { opacity: 0 }).set({ active: false }).start();
  }
}
