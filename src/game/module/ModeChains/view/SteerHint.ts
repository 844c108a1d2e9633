import { Component, component, Sprite, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { ChainsWorld } from '../game/ChainsWorld';
import { PassType } from '../game/kinds';

const PICTURES: Partial<Record<PassType, string>> = {
  [PassType.D360]: 'img/steer/turn',
  [PassType.Move]: 'img/steer/walk',
};
const SWAY = { seconds: 1.2, turn: 25, grow: 1.12 };

/** Arrows on the ground around the hero, where a thumb does more than to push him aside: until it has. */
@component('SteerHint')
export class SteerHint extends Component {
  /** Most levels need none: the picture comes with those that do. */
  begin({ passType, roleY, gameNode }: ChainsWorld): void {
    const { node } = this;
    const picture = PICTURES[passType];
    node.active = picture !== undefined;
    if (!picture) return;
    void Manager.loader.loadSpriteToSprit(picture, this.getComponent(Sprite)!, gameNode);
    node.y = roleY;
    const { seconds, turn: angle, grow } = SWAY;
    const isTurned = passType === PassType.D360;
    const there = isTurned ? { angle } : { scale: grow };
    const back = isTurned ? { angle: -angle } : { scale: 1 };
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
