import { Component, component, Sprite, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { ChapterWorld } from '../game/ChapterWorld';
import { PassType } from '../game/enums';

/**
 * Image of the hint and its height above the hero. A hero who can walk starts at the lower edge of the screen. His hint
 * is placed higher up, so that the arrows in all directions are visible.
 */
const STEERING_HINT_BY_PASS_TYPE: Partial<Record<PassType, { image: string; heightAboveHero: number }>> = {
  [PassType.D360]: { image: 'img/steer/turn', heightAboveHero: 0 },
  [PassType.Move]: { image: 'img/steer/walk', heightAboveHero: 480 },
};
const HINT_SWAY_ANIMATION = { seconds: 1.2, turn: 25, grow: 1.12 };

/**
 * Arrows on the ground that explain how to steer in levels where the hero can do more than move sideways. They
 * disappear when the player has steered for the first time.
 */
@component('SteerHint')
export class SteerHint extends Component {
  /** Displays the hint for this level, if there is one. The image is only loaded when it is needed. */
  show({ passType, roleY, gameNode }: ChapterWorld): void {
    const { node } = this;
    const hint = STEERING_HINT_BY_PASS_TYPE[passType];
    node.active = hint !== undefined;
    if (!hint) return;
    void Manager.loader.loadSpriteToSprit(hint.image, this.getComponent(Sprite)!, gameNode);
    node.y = roleY + hint.heightAboveHero;
    const { seconds, turn: angle, grow } = HINT_SWAY_ANIMATION;
    const isTurned = passType === PassType.D360;
    const forwards = isTurned ? { angle } : { scale: grow };
    const backwards = isTurned ? { angle: -angle } : { scale: 1 };
    tween(node)
      .to(seconds, forwards, { easing: 'sineInOut' })
      .to(seconds, backwards, { easing: 'sineInOut' })
      .union()
      .repeatForever()
      .start();
  }

  hide(): void {
    if (!this.node.active) return;
    tween(this.node).stopLast().to(0.3, { opacity: 0 }).set({ active: false }).start();
  }
}
