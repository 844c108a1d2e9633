import type { Point } from '#engine';
import type { AttackWorld } from '#game/module/ModeAllOutAttack/game/AttackWorld';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import type { LevelPlayer } from './playLevel';

/** Places for the launcher, from edge to edge. */
export const PLACES = 8;

const count = (world: LevelWorld): number => world.elementMap.map.size;

/** So low an enemy whom nobody goes to meet draws the launcher to his side. */
const ALARM = 100;
/** Soldiers and enemies who pass so near fall. */
const CONTACT = 80;

/** The lowest of those who come through, if there is any. */
function findGap({ elementMap, monsterMap }: AttackWorld): Point | null {
  const soldiers: Point[] = [];
  for (const unit of elementMap.map.values()) {
    if (unit.isActive && !monsterMap.map.has(unit.ID)) soldiers.push(unit.node);
  }
  let gap: Point | null = null;
  for (const { isActive, node } of monsterMap.map.values()) {
    if (!isActive || node.y > (gap?.y ?? ALARM)) continue;
    const isMet = soldiers.some(({ x, y }) => y < node.y + CONTACT && Math.abs(x - node.x) < CONTACT);
    if (!isMet) gap = node;
  }
  return gap;
}

/** Keeps the launcher where he was told, but goes to meet whoever comes through elsewhere. */
export const careful: LevelPlayer = {
  steer(world, choice) {
    const [left, right] = (world as AttackWorld).scenceSize;
    return findGap(world as AttackWorld)?.x ?? left + ((choice + 0.5) / PLACES) * (right - left);
  },
  count,
};
