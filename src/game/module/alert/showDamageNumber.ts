import { Color, Label, type Node, type Point, type Tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { createTimeoutCheck } from './createTimeoutCheck';
import { forgetDamageNumber, placeDamageNumber } from './numberPlacement';

/**
 * Maximum number of simultaneous damage numbers with the slow animation. Any additional numbers use a faster
 * animation.
 */
const MAX_DAMAGE_NUMBERS_WITH_SLOW_ANIMATION = 200;
/** Seconds for which a number is visible. */
export const DAMAGE_NUMBER_VISIBLE_SECONDS = 0.65;

export interface HurtTipOptions {
  parent?: Node;
  color?: Color;
  position?: Point;
  /** Maximum scale of the number while it pops up. */
  peakScale?: number;
  [attribute: string]: unknown;
}

/** Shows the damage or healing of a hit as a number that pops up at the target. */
export function showDamageNumber(
  value: number | string,
  { peakScale = 3, ...options }: HurtTipOptions,
  isCrit: boolean,
): void {
  const item = NodePool.spawn(isCrit ? 'ui/common/CritTips' : 'ui/common/NumTips');
  const isTooLate = createTimeoutCheck(Game.mgr, DAMAGE_NUMBER_VISIBLE_SECONDS);
  item.setNodeAssetFinishCall((node) => {
    const parent = options.parent ?? Game.mgr?.topUINode;
    if (!node || !parent?.isValid || isTooLate()) return NodePool.despawn(item);

    const text = node.children[0];
    const color = options.color ?? Color.WHITE;
    text.color = color;
    const label = text.getComponent(Label)!;
    label.string = isCrit ? `p${value}` : value;
    node.setAttribute({ active: false, opacity: 255, angle: 0, group: 'Game', ...options, parent, color });
    const scale = isCrit ? peakScale + 1 : peakScale;
    // Labels usually measure their text when they are drawn. The width is already needed here to find the numbers that
    // this one would cover.
    label.measureText();
    placeDamageNumber(node, scale, isCrit);
    const jump =
      item.spawner.runNum > MAX_DAMAGE_NUMBERS_WITH_SLOW_ANIMATION
        ? createQuickDamageNumberAnimation
        : createSlowDamageNumberAnimation;
    jump(node, scale)
      .call(() => {
        forgetDamageNumber(node);
        NodePool.despawn(item);
      })
      .start();
  });
}

function createQuickDamageNumberAnimation(node: Node, maxScale: number): Tween<Node> {
  const grow = Game.tween(node).to(0.1, { scale: maxScale }).to(0.2, { scale: 1, opacity: 50 });
  const fly = Game.tween(node)
    .by(0.1, { x: Game.random(-60, 60), y: Game.random(30, 100) })
    .by(0.1, { y: -10 });
  return Game.tween(node).set({ active: true, scale: 5, opacity: 255 }).parallel(grow, fly);
}

function createSlowDamageNumberAnimation(node: Node, maxScale: number): Tween<Node> {
  const shrink = Game.tween(node).to(0.3, { scale: 1 });
  const drift = Game.tween(node).by(0.6, { x: Manager.random.randomInt(-100, 100) }, { easing: 'sineOut' });
  const hop = Game.tween(node)
    .by(0.2, { y: 80 }, { easing: 'sineOut' })
    .by(0.4, { opacity: -255, scale: -1, y: -80 });
  return Game.tween(node)
    .set({ active: true, scale: 0, opacity: 255 })
    .to(0.05, { scale: maxScale })
    .parallel(shrink, drift, hop);
}
