import { component, type Point, Vec2 } from '#engine';
import { MonsterType } from '#game/config/MonsterCfg';
import { State } from '#game/fsm/State';
import { CampType } from '#game/module/fight/entity/CampType';
import { Monster } from '#game/module/fight/entity/Monster';
import { MonsterState, MonsterTidalState } from '#game/module/fight/state/index';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import type { PickUpBulletsWorld } from './PickUpBulletsWorld';

/** Minimum distance between a monster and the middle of the hero. */
const MIN_DISTANCE_TO_HERO = 60;
/** Added to the time step when a monster makes space for its neighbours, so that it moves away faster. */
const EXTRA_SECONDS_PER_NEIGHBOR_PUSH = 0.05;
/** Reused query for neighbouring monsters. */
const tempNeighborQuery = { pos: new Vec2(), radius: 120, targetCamp: [CampType.Two] };
const tempPushVector = new Vec2();

/** A monster that walks along its lane to the hero. */
@component('MPUBMonster')
export class MPUBMonster extends Monster {
  /** Has to be -1, because the skeletons of these monsters face right. */
  override roleDir: 1 | -1 = -1;
  override removeTime = 1;

  override get game(): PickUpBulletsWorld | null {
    return super.game as PickUpBulletsWorld | null;
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MonsterState.IdleState(this, false),
        new MonsterTidalState.MoveXState(this, false),
        new MonsterState.AttackState(this),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  override init(): void {
    super.init();
    if (this.monCfg.type === MonsterType.Boss) void this.game!.createLifeBar(this);
  }

  override isOffScreen(): boolean {
    return false;
  }

  /** Only compares the horizontal distance, because the monster's lane may pass above or below the hero. */
  override isInAttackRange(): -1 | 0 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const attackRange = this.property!.cut.atkArea + this.radius + target.radius;
    return Math.abs(this.node.x - target.node.x) > attackRange ? -1 : 0;
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    super.toDead(hurt);
    this.playAction('die');
  }

  /** Moves the monster away from its neighbours, and keeps it inside the field. */
  override enforceNonPeretration(position: Point): void {
    const game = this.game!;
    tempNeighborQuery.pos.set(this.position);
    for (const neighbor of game.LatticeElementMap.seekByPos(tempNeighborQuery)) {
      const { x, y } = neighbor.node;
      const overlap =
        this.radius + neighbor.radius - tempPushVector.setVal(position.x - x, position.y - y).length();
      if (overlap <= 0) continue;
      tempPushVector.normalizeSelf().mulSelf(overlap * (this.timeElapse() + EXTRA_SECONDS_PER_NEIGHBOR_PUSH));
      position.x += tempPushVector.x;
      position.y += tempPushVector.y;
    }
    const [, right, bottom, top] = game.bronMonsterMgr!.monsterRange;
    position.x = GameUtil.clampf(position.x, game.mainRole!.node.x + MIN_DISTANCE_TO_HERO, right);
    position.y = GameUtil.clampf(position.y, bottom, top);
  }
}
