import { FruitItem } from '#game/module/ModeMaterial/fruit/FruitItem';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import type { LevelPlayer } from './playLevel';

const HALF_WIDTH = 375;
const STEP = 15;

const levelOf = (world: LevelWorld): FruitLevel => world._mapNode.getComponentsInChildren(FruitLevel)[0];

interface Ball {
  x: number;
  y: number;
  radius: number;
  kind: number;
}

/** Where a ball of this radius that falls at x comes to lie first, and on whom. */
function landing(balls: readonly Ball[], x: number, radius: number): { y: number; on: Ball | null } {
  let best: { y: number; on: Ball | null } = { y: Number.NEGATIVE_INFINITY, on: null };
  for (const on of balls) {
    const reach = radius + on.radius;
    const off = Math.abs(x - on.x);
    if (off >= reach) continue;
    const y = on.y + Math.sqrt(reach * reach - off * off);
    if (y > best.y) best = { y, on };
  }
  return best;
}

const player = (choose: (balls: Ball[], held: Ball) => number): LevelPlayer => ({
  steer(world) {
    const level = levelOf(world);
    const { currentFruit } = level;
    if (!currentFruit?.isValid) return null;
    const balls = level
      .part('fruitParentNode')
      .children.filter((node) => node !== currentFruit.node && node.isValid)
      .map(({ x, y, width, getComponent }, i, all): Ball => {
        const { mid } = all[i].getComponent(FruitItem)!;
        return { x, y, radius: width / 2, kind: mid };
      });
    const { x, y, width } = currentFruit.node;
    level.aimAt(choose(balls, { x, y, radius: width / 2, kind: currentFruit.mid }));
    level.drop();
    return null;
  },
  count: (world) => levelOf(world).score,
});

/** Drops each fruit on one of its kind that it can reach, the highest first; else where it falls deepest. */
export const likeOnLike = player((balls, { radius, kind }) => {
  let best = { x: 0, worth: Number.NEGATIVE_INFINITY };
  for (let x = radius - HALF_WIDTH; x <= HALF_WIDTH - radius; x += STEP) {
    const { y, on } = landing(balls, x, radius);
    const isLike = on?.kind === kind;
    const worth = isLike ? 10_000 + y - Math.abs(x - on.x) : -y;
    if (worth > best.worth) best = { x, worth };
  }
  return best.x;
});

export const anywhere = player(() => (2 * Math.random() - 1) * HALF_WIDTH);
