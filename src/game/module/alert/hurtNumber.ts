import { Color, Label, type Node, type Point, type Tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { deadlineFor } from './deadlineFor';
import { leavePlace, takePlace } from './hurtPlaces';

/** From this many numbers of one kind on, each new one takes the shorter animation. */
const CROWD = 200;
/** Seconds for which a number is seen. */
const JUMP = 0.65;

export interface HurtTipOptions {
  parent?: Node;
  color?: Color;
  position?: Point;
  /** How large it jumps out. */
  grown?: number;
  [attribute: string]: unknown;
}

/** The number that jumps out of a hit. */
export function showHurtNumber(
  value: number | string,
  { grown = 3, ...options }: HurtTipOptions,
  isCrit: boolean,
): void {
  const item = NodePool.spawn(isCrit ? 'ui/common/CritTips' : 'ui/common/NumTips');
  const isTooLate = deadlineFor(Game.mgr, JUMP);
  item.setNodeAssetFinishCall((node) => {
    const parent = options.parent ?? Game.mgr?.topUINode;
    if (!node || !parent?.isValid || isTooLate()) return NodePool.despawn(item);

    const text = node.children[0];
    const color = options.color ?? Color.WHITE;
    text.color = color;
    const label = text.getComponent(Label)!;
    label.string = isCrit ? `p${value}` : value;
    node.setAttribute({ active: false, opacity: 255, angle: 0, group: 'Game', ...options, parent, color });
    const size = isCrit ? grown + 1 : grown;
    // Its width says whom it would cover; texts are measured only before they are drawn.
    label.measure();
    takePlace(node, size, isCrit);
    const jump = item.spawner.runNum > CROWD ? shortJump : fullJump;
    jump(node, size)
      .call(() => {
        leavePlace(node);
        NodePool.despawn(item);
      })
      .start();
  });
}

function shortJump(node: Node, size: number): Tween<Node> {
  const grow = Game.tween(node).to(0.1, { scale: size }).to(0.2, { scale: 1, opacity: 50 });
  const fly = Game.tween(node)
    .by(0.1, { x: Game.random(-60, 60), y: Game.random(30, 100) })
    .by(0.1, { y: -10 });
  return Game.tween(node).set({ active: true, scale: 5, opacity: 255 }).parallel(grow, fly);
}

function fullJump(node: Node, size: number): Tween<Node> {
  const shrink = Game.tween(node).to(0.3, { scale: 1 });
  const drift = Game.tween(node).by(0.6, { x: Manager.random.randomInt(-100, 100) }, { easing: 'sineOut' });
  const hop = Game.tween(node)
    .by(0.2, { y: 80 }, { easing: 'sineOut' })
    .by(0.4, { opacity: -255, scale: -1, y: -80 });
  return Game.tween(node)
    .set({ active: true, scale: 0, opacity: 255 })
    .to(0.05, { scale: size })
    .parallel(shrink, drift, hop);
}
