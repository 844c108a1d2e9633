import { component, type Point, type Size, Vec2 } from '#engine';
import { MonsterId } from '#game/config/ids';
import { State } from '#game/fsm/State';
import { MonsterAOAState } from '#game/module/fight/state/MonsterAOAState';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import { MonsterTidalState } from '#game/module/fight/state/MonsterTidalState';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import type { ArmyWorld } from './army/ArmyWorld';
import { passGate } from './army/gates';
import { meetWall, RETAINING_WALL, yieldTo } from './army/walls';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { Monster } from './Monster';

const SOLDIER_SKIN = 'b';
const TOO_CLOSE = 0.1;

/** What each unit looks for: one for all. */
const enemies = { pos: new Vec2(), radius: 80, targetCamp: [CampType.Not], crossesCells: true };
const place = new Vec2();

/** A unit of either army: the player's soldiers are of the type `Role`, the enemy's of the type `Monster`. */
@component('MonsterAOA')
export class MonsterAOA extends Monster {
  override colliderScaleSet = { w: 0.5, h: 0.5 };
  /** Colliders that it doesn't react to any more; set before `init`. */
  ignore: string[] = [];
  protected override readonly flashLook = { strength: 0.9, fade: 0.1 };
  /** An enemy has met it: both fall. */
  private isCaught = false;

  override get game(): ArmyWorld | null {
    return super.game as ArmyWorld | null;
  }

  get isSoldier(): boolean {
    return this.entityType === EntityType.Role;
  }

  override init(): void {
    super.init();
    this.isCaught = false;
    this.collider?.setActive(true);
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.setStates(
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

  protected override onLook(): void {
    super.onLook();
    if (this.monsterId === MonsterId.Soldier) this.mySkeleton!.setSkin(SOLDIER_SKIN);
  }

  override onNewSize(size: Size): void {
    this.fitTo(size);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.isActive) return;
    this.meetEnemy();
    if (!this.isSoldier && this.node.y <= this.game!.joytPos.y) this.game!.setGameFail();
  }

  override isOffScreen(): boolean {
    return false;
  }

  override isInAttackRange(): -1 | 0 | 1 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const gap = Math.abs(this.node.y - target.node.y);
    const reach = this.property!.cut.atkArea + target.radius;
    if (gap > reach) return -1;
    return gap < TOO_CLOSE * reach ? 1 : 0;
  }

  override toDead(): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    this._stateMachine!.changeState(State.Type.DEAD);
    this.materialTwinkle();
  }

  /** Within the field's width. */
  override setPosition({ x, y }: Point): void {
    const [left, right] = this.game!.scenceSize;
    super.setPosition(place.setVal(GameUtil.clampf(x, left, right), y));
  }

  onCollisionEnter(other: FCollider): void {
    if (this.ignore.includes(other.uuid)) return;
    const isKnown = other.node.group === 'Neutrality' ? passGate(this, other) : meetWall(this, other);
    if (isKnown) this.ignore.push(other.uuid);
  }

  onCollisionStay(other: FCollider): void {
    if (other.node.name === RETAINING_WALL) yieldTo(this, other.node);
  }

  /** Two enemies who meet both fall, and take nobody else along. */
  private meetEnemy(): void {
    if (this.isCaught) return;
    enemies.pos.set(this.position);
    enemies.targetCamp[0] = this.atkCamp;
    for (const enemy of this.game!.LatticeElementMap.seekByPos(enemies)) {
      if (!(enemy instanceof MonsterAOA) || enemy.isCaught) continue;
      this.isCaught = enemy.isCaught = true;
      this.toDead();
      enemy.toDead();
      return;
    }
  }
}
