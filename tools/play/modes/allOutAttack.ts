import type { Point } from '#engine';
import type { CastleAttackWorld } from '#game/module/ModeAllOutAttack/game/CastleAttackWorld';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import type { LevelPlayer } from './playLevel';

/** Number of launcher positions that are tried. They are spread evenly over the width of the field. */
export const LAUNCHER_POSITION_COUNT = 8;

const countUnits = (world: LevelWorld): number => world.elementMap.map.size;

/** The player moves the launcher towards enemies below this height if no soldier stands in their way. */
const DANGER_ZONE_TOP_Y = 100;
/** Soldiers and enemies defeat each other when they are this close. */
const SOLDIER_CONTACT_DISTANCE = 80;

/** Returns the position of the lowest enemy that no soldier will stop, or null if there is none. */
function findUnopposedEnemyPosition({ elementMap, monsterMap }: CastleAttackWorld): Point | null {
  const soldiers: Point[] = [];
  for (const unit of elementMap.map.values()) {
    if (unit.isActive && !monsterMap.map.has(unit.ID)) soldiers.push(unit.node);
  }
  let lowestEnemy: Point | null = null;
  for (const { isActive, node } of monsterMap.map.values()) {
    if (!isActive || node.y > (lowestEnemy?.y ?? DANGER_ZONE_TOP_Y)) continue;
    const isGuarded = soldiers.some(
      ({ x, y }) => y < node.y + SOLDIER_CONTACT_DISTANCE && Math.abs(x - node.x) < SOLDIER_CONTACT_DISTANCE,
    );
    if (!isGuarded) lowestEnemy = node;
  }
  return lowestEnemy;
}

/** Keeps the launcher at the chosen position, but moves it towards enemies that no soldier will stop. */
export const carefulPlayer: LevelPlayer = {
  makeMove(world, option) {
    const [left, right] = (world as CastleAttackWorld).scenceSize;
    return (
      findUnopposedEnemyPosition(world as CastleAttackWorld)?.x ??
      left + ((option + 0.5) / LAUNCHER_POSITION_COUNT) * (right - left)
    );
  },
  countObjectsOnField: countUnits,
};
