import { component, type Point, type Size, Vec2 } from '#engine';
import { MonsterId } from '#game/config/ids';
import { State } from '#game/fsm/State';
import { MonsterAOAState, MonsterState, MonsterTidalState } from '#game/module/fight/state/index';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import type { ArmyWorld } from './army/ArmyWorld';
import { multiplyUnitAtGate } from './army/gates';
import { pushAwayFromWall, RETAINING_WALL_NAME, reactToWall } from './army/walls';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { isInVerticalAttackRange } from './isInVerticalAttackRange';
import { Monster } from './Monster';

const SOLDIER_SKIN_NAME = 'b';

/** Options for the search for nearby enemies. All units share this object. */
const nearbyEnemyQuery = {
  pos: new Vec2(),
  radius: 80,
  targetCamp: [CampType.Not],
  includesNeighborCells: true,
};
const tempClampedPosition = new Vec2();

/**
 * A unit in a battle between two armies. The player's soldiers have the entity type `Role`, the enemies have the type
 * `Monster`.
 */
@component('MonsterAOA')
export class MonsterAOA extends Monster {
  override colliderScaleSet = { w: 0.5, h: 0.5 };
  /** IDs of colliders that the unit no longer reacts to. Must be set each time the unit is created. */
  ignore: string[] = [];
  protected override readonly hitFlashSettings = { strength: 0.9, fade: 0.1 };
  /** Whether the unit has met an enemy, which kills both of them. */
  private hasMetEnemy = false;

  override get game(): ArmyWorld | null {
    return super.game as ArmyWorld | null;
  }

  get isSoldier(): boolean {
    return this.entityType === EntityType.Role;
  }

  override init(): void {
    super.init();
    this.hasMetEnemy = false;
    this.collider?.setActive(true);
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MonsterState.IdleState(this, false),
        new MonsterTidalState.AppearState(this, false),
        new MonsterAOAState.MoveState(this, false),
        new MonsterState.AttackState(this),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  protected override onSkeletonLoaded(): void {
    super.onSkeletonLoaded();
    if (this.monsterId === MonsterId.Soldier) this.mySkeleton!.setSkin(SOLDIER_SKIN_NAME);
  }

  override onNewSize(size: Size): void {
    this.fitColliderToArt(size);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.isActive) return;
    this.fightNearbyEnemy();
    if (!this.isSoldier && this.node.y <= this.game!.joytPos.y) this.game!.setGameFail();
  }

  override isOffScreen(): boolean {
    return false;
  }

  override isInAttackRange(): -1 | 0 | 1 {
    return isInVerticalAttackRange(this);
  }

  override toDead(): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    this._stateMachine!.changeState(State.Type.DEAD);
    this.materialTwinkle();
  }

  /** Keeps the unit within the width of the field. */
  override setPosition({ x, y }: Point): void {
    const [left, right] = this.game!.scenceSize;
    super.setPosition(tempClampedPosition.setVal(GameUtil.clampf(x, left, right), y));
  }

  onCollisionEnter(other: FCollider): void {
    if (this.ignore.includes(other.uuid)) return;
    const isKnown =
      other.node.group === 'Neutrality' ? multiplyUnitAtGate(this, other) : reactToWall(this, other);
    if (isKnown) this.ignore.push(other.uuid);
  }

  onCollisionStay(other: FCollider): void {
    if (other.node.name === RETAINING_WALL_NAME) pushAwayFromWall(this, other.node);
  }

  /** Looks for an enemy nearby. When two enemies meet, both die, so that no unit can kill more than one. */
  private fightNearbyEnemy(): void {
    if (this.hasMetEnemy) return;
    nearbyEnemyQuery.pos.set(this.position);
    nearbyEnemyQuery.targetCamp[0] = this.atkCamp;
    for (const enemy of this.game!.LatticeElementMap.seekByPos(nearbyEnemyQuery)) {
      if (!(enemy instanceof MonsterAOA) || enemy.hasMetEnemy) continue;
      this.hasMetEnemy = enemy.hasMetEnemy = true;
      this.toDead();
      enemy.toDead();
      return;
    }
  }
}
