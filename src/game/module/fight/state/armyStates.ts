import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';
import type { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';

/** A unit has reached its first waypoint when the vertical distance is smaller than this. */
const WAYPOINT_REACHED_DISTANCE = 5;
export const ENEMY_DESTINATION_Y = -1000;
const SOLDIER_ADVANCE_DISTANCE = 100;

/** The unit marches along its waypoints. */
export class MoveState extends State.BaseModel<MonsterAOA> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: MonsterAOA): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    owner.steering.resetFlag();
    owner.steering.arriveOn(hasSecondWaypoint(owner) ? owner.arriveOnSecondPos : owner.arriveOnFirstPos);
  }

  override onUpdate(owner: MonsterAOA, dt: number): void {
    if (owner.isBanMove) return;
    super.onUpdate(owner, dt);
    if (owner.maxSpeed !== 0) this.onSteerMove(owner, dt);
    if (!hasSecondWaypoint(owner)) setSecondWaypoint(owner);
  }
}

const hasSecondWaypoint = ({ arriveOnSecondPos }: MonsterAOA): boolean =>
  !arriveOnSecondPos.equals(Vec2.ZERO);

/**
 * Sets the second waypoint once the unit has reached the first one. Soldiers then turn to the enemy base, and enemies
 * go straight down.
 */
function setSecondWaypoint(owner: MonsterAOA): void {
  const { x, y } = owner.node;
  const first = owner.arriveOnFirstPos;
  if (owner.isSoldier) {
    if (y <= first.y - WAYPOINT_REACHED_DISTANCE) return;
    owner.arriveOnSecondPos.setVal(0, first.y + SOLDIER_ADVANCE_DISTANCE);
  } else {
    if (y >= first.y + WAYPOINT_REACHED_DISTANCE) return;
    owner.arriveOnSecondPos.setVal(x, ENEMY_DESTINATION_Y);
  }
  owner.steering.curTarget = owner.arriveOnSecondPos;
}
