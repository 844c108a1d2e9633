import { Label, type Node, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import type { FCollider } from '#game/util/collider-system/FCollider';
import type { MonsterAOA } from '../MonsterAOA';
import { placeOf } from './ArmyWorld';

export const RETAINING_WALL = 'M36_retaining_wall';

/** What soldiers do at the things of a map, by the names of their nodes. */
const WALLS: Record<string, (soldier: MonsterAOA, wall: Node) => void> = {
  M36_dead_wall: fallAt,
  M36_portal_wall: travel,
  monster_box: storm,
};

/** False when the thing means nothing to the unit. */
export function meetWall(unit: MonsterAOA, { node }: FCollider): boolean {
  const meet = unit.isSoldier ? WALLS[node.name] : undefined;
  meet?.(unit, node);
  return meet !== undefined;
}

/** The wall takes as many soldiers as it counts. */
function fallAt(soldier: MonsterAOA, wall: Node): void {
  const label = wall.getComByChild(Label, 'label_count');
  if (!label) return;
  const left = Number(label.string) - 1;
  label.string = left;
  if (left <= 0) wall.setActive(false);
  soldier.toDead();
}

/** Spins into the portal, and comes out above it after a while. */
function travel(soldier: MonsterAOA, portal: Node): void {
  const { node } = soldier;
  const { x, y } = placeOf(portal, soldier.game!);
  const settings = portal.getComponent('M36_portal_wall') as { timeOfTransmission?: number } | null;
  const { scale } = node;
  const leave = () => {
    soldier.steering.curTarget.x = x;
    node.opacity = 0;
    soldier.delayByGame(() => {
      node.setAttribute({ scale, angle: 0, opacity: 255 });
      soldier.setPosition(new Vec2(x, y + portal.height / 2));
    }, settings?.timeOfTransmission ?? 2);
  };
  Game.tween(node)
    .to(0.3, { x, y: y + 50, angle: node.x > x ? 360 : -360, scale: scale / 2 })
    .call(leave)
    .start();
}

/** Each soldier who reaches the enemy's base wounds it. */
function storm(soldier: MonsterAOA): void {
  const world = soldier.game!;
  soldier.toDead();
  world.allHurt += world.oneHurt;
  Notifier.send(ListenID.M36_Update_Progress);
  if (world.allHurt >= world.allHp) endFight(true);
}

/** A retaining wall pushes whoever touches it: its own way, or away from its middle. */
export function yieldTo(unit: MonsterAOA, wall: Node): void {
  const force = wall.getComponent(RETAINING_WALL) as { forceVec2: Vec2; isWhole: boolean } | null;
  if (!force) return;
  let { x, y } = force.forceVec2;
  if (force.isWhole) {
    const isLeft = unit.node.x < placeOf(wall.parent!, unit.game!).x;
    x = isLeft ? -Math.abs(x) : Math.abs(x);
    y = unit.velocity.y < 0 ? -Math.abs(y) : Math.abs(y);
  }
  unit.setPosition(new Vec2(unit.node.x + x, unit.node.y + y));
  unit.arriveOnFirstPos.x = unit.steering.curTarget.x = unit.node.x;
}
