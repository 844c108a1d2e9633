import { Label, type Node, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import type { FCollider } from '#game/util/collider-system/FCollider';
import type { MonsterAOA } from '../MonsterAOA';
import { getPositionOnField } from './ArmyWorld';

export const RETAINING_WALL_NAME = 'M36_retaining_wall';

/** How soldiers react to objects on the map that they touch, keyed by the name of the object's node. */
const SOLDIER_REACTION_BY_WALL_NAME: Record<string, (soldier: MonsterAOA, wall: Node) => void> = {
  M36_dead_wall: killSoldierAtWall,
  M36_portal_wall: enterPortal,
  monster_box: attackBase,
};

/** Lets the unit react to an object of the map. Returns false if the object has no effect on the unit. */
export function reactToWall(unit: MonsterAOA, { node }: FCollider): boolean {
  const react = unit.isSoldier ? SOLDIER_REACTION_BY_WALL_NAME[node.name] : undefined;
  react?.(unit, node);
  return react !== undefined;
}

/**
 * Kills the soldier. The number on the wall is the number of soldiers that the wall can still kill before it
 * disappears.
 */
function killSoldierAtWall(soldier: MonsterAOA, wall: Node): void {
  const label = wall.getComByChild(Label, 'label_count');
  if (!label) return;
  const remainingKills = Number(label.string) - 1;
  label.string = remainingKills;
  if (remainingKills <= 0) wall.setActive(false);
  soldier.toDead();
}

/** Moves the soldier into the portal. After a while, the soldier reappears above the portal. */
function enterPortal(soldier: MonsterAOA, portal: Node): void {
  const { node } = soldier;
  const { x, y } = getPositionOnField(portal, soldier.game!);
  const settings = portal.getComponent('M36_portal_wall') as { timeOfTransmission?: number } | null;
  const { scale } = node;
  const leavePortal = () => {
    soldier.steering.curTarget.x = x;
    node.opacity = 0;
    soldier.delayByGame(() => {
      node.setAttribute({ scale, angle: 0, opacity: 255 });
      soldier.setPosition(new Vec2(x, y + portal.height / 2));
    }, settings?.timeOfTransmission ?? 2);
  };
  Game.tween(node)
    .to(0.3, { x, y: y + 50, angle: node.x > x ? 360 : -360, scale: scale / 2 })
    .call(leavePortal)
    .start();
}

/** Lets the soldier damage the enemy base. This kills the soldier. */
function attackBase(soldier: MonsterAOA): void {
  const world = soldier.game!;
  soldier.toDead();
  world.allHurt += world.oneHurt;
  Notifier.send(ListenID.M36_Update_Progress);
  if (world.allHurt >= world.allHp) endFight(true);
}

/**
 * Pushes the unit in the direction that the retaining wall defines. A wall with `isWhole` pushes the unit away from the
 * wall's centre.
 */
export function pushAwayFromWall(unit: MonsterAOA, wall: Node): void {
  const force = wall.getComponent(RETAINING_WALL_NAME) as { forceVec2: Vec2; isWhole: boolean } | null;
  if (!force) return;
  let { x, y } = force.forceVec2;
  if (force.isWhole) {
    const isLeft = unit.node.x < getPositionOnField(wall.parent!, unit.game!).x;
    x = isLeft ? -Math.abs(x) : Math.abs(x);
    y = unit.velocity.y < 0 ? -Math.abs(y) : Math.abs(y);
  }
  unit.setPosition(new Vec2(unit.node.x + x, unit.node.y + y));
  unit.arriveOnFirstPos.x = unit.steering.curTarget.x = unit.node.x;
}
