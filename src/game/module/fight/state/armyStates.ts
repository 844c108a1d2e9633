import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';
import type { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';

/** Nearer to its first way point it turns to the second. */
const NEAR = 5;
const ENEMY_GOAL = -1000;
const SOLDIER_WAY = 100;

/** Marches by its way points. */
export class MoveState extends State.BaseModel<MonsterAOA> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: MonsterAOA): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    owner.steering.resetFlag();
    owner.steering.arriveOn(isTurned(owner) ? owner.arriveOnSecondPos : owner.arriveOnFirstPos);
  }

  override onUpdate(owner: MonsterAOA, dt: number): void {
    if (owner.isBanMove) return;
    super.onUpdate(owner, dt);
    if (owner.maxSpeed !== 0) this.onSteerMove(owner, dt);
    if (!isTurned(owner)) turn(owner);
  }
}

const isTurned = ({ arriveOnSecondPos }: MonsterAOA): boolean => !arriveOnSecondPos.equals(Vec2.ZERO);

/** Soldiers turn to the enemy's base, enemies straight down. */
function turn(owner: MonsterAOA): void {
  const { x, y } = owner.node;
  const first = owner.arriveOnFirstPos;
  if (owner.isSoldier) {
    if (y <= first.y - NEAR) return;
    owner.arriveOnSecondPos.setVal(0, first.y + SOLDIER_WAY);
  } else {
    if (y >= first.y + NEAR) return;
    owner.arriveOnSecondPos.setVal(x, ENEMY_GOAL);
  }
  owner.steering.curTarget = owner.arriveOnSecondPos;
}
