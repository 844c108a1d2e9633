import { Component, component, Sprite, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { ChainsWorld } from '../game/ChainsWorld';
import { PassType } from '../game/kinds';

/** Who walks begins at the lower edge: all his ways are seen above his head alone. */
const HINTS: Partial<Record<PassType, { picture: string; above: number }>> = {
  [PassType.D360]: { picture: 'img/steer/turn', above: 0 },
  [PassType.Move]: { picture: 'img/steer/walk', above: 480 },
};
const SWAY = { seconds: 1.2, turn: 25, grow: 1.12 };

/** Arrows on the ground at the hero, where a thumb does more than to push him aside: until it has. */
@component('SteerHint')
export class SteerHint extends Component {
  /** Most levels need none: the picture comes with those that do. */
  begin({ passType, roleY, gameNode }: ChainsWorld): void {
    const { node } = this;
    const hint = HINTS[passType];
    node.active = hint !== undefined;
    if (!hint) return;
    void Manager.loader.loadSpriteToSprit(hint.picture, this.getComponent(Sprite)!, gameNode);
    node.y = roleY + hint.above;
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
