import { Vec2 } from '#engine';
import { BuffId } from '#game/config/ids';
import { MonsterMovement } from '#game/config/MonsterCfg';
import { State } from '#game/fsm/State';
import { Manager } from '#game/manager/Manager';
import type { Monster } from '#game/module/fight/entity/Monster';
import type { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { GameUtil } from '#game/util/GameUtil';
import { chaseTarget, resumeChaseIfOutOfRange } from './monster/chase';
import { moveBy } from './moveBy';

const FLY_IN_SECONDS = 2;

const ZIGZAG_SPEED = 100;
const ZIGZAG_WIDTH = 120;
/** Half the width of a lane, as a fraction of the view's width. */
const HALF_LANE_TO_VIEW_WIDTH_RATIO = 0.4;

const heading = new Vec2();

/**
 * Disables the collider during this state, so that the monster can't be hit. `BaseEntity.init` enables the collider one
 * frame later, so the collider has to be disabled a second time.
 */
function disableColliderDuringState(owner: Monster, state: State.Type): void {
  owner.collider?.setActive(false);
  owner.delayByGame(() => {
    if (owner.cutStateTag === state) owner.collider?.setActive(false);
  });
}

/** If the target is in range, the monster attacks or waits for its next attack. Otherwise, it keeps moving. */
function attackOrResumeChase(owner: Monster): void {
  if (owner.isInAttackRange() !== 0) resumeChaseIfOutOfRange(owner);
  else if (owner.readyToAttack()) owner.toAttack();
  else owner.toIdle();
}

/** The monster flies in and can't be hit. */
export class AppearState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.APPEAR;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('fiy');
    owner.addBuff(BuffId.AppearingMonster);
    disableColliderDuringState(owner, this.tag);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.time > FLY_IN_SECONDS) owner.toIdle();
  }

  override onExit(owner: Monster): void {
    super.onExit(owner);
    const buff = owner.buffMgr?.get(BuffId.AppearingMonster);
    if (buff) owner.buffMgr!.clearBuff(buff);
    owner.collider?.setActive(true);
  }
}

/** The monster moves down its lane. */
export class MoveState extends State.BaseModel<MonsterTidal> {
  /** Factor for the monster's horizontal velocity. With 0, the monster doesn't drift sideways. */
  dtMoveX = 0.5;
  range = ZIGZAG_WIDTH;
  private direction = 1;
  /** Sideways distance since the last turn of the zigzag. */
  private distanceSinceTurn = 0;
  private halfLaneWidth = 0;
  private isMonsterHidden = false;

  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: MonsterTidal): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    chaseTarget(owner);
    this.distanceSinceTurn = 0;
    this.halfLaneWidth =
      (Manager.vo.designSize.width / owner.game!.gameCamera.cutZoomRatio) * HALF_LANE_TO_VIEW_WIDTH_RATIO;
    this.isMonsterHidden =
      owner.monCfg.moveType === MonsterMovement.Hidden && Boolean(owner.buffMgr?.get(BuffId.HiddenMonster));
    if (this.isMonsterHidden) disableColliderDuringState(owner, this.tag);
  }

  override onUpdate(owner: MonsterTidal, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.moveEnd(owner)) return;
    const { x: forceX, y: forceY } = owner.steering.calculate();
    const { velocity } = owner;
    GameUtil.Vec2Truncate(
      velocity.setVal(velocity.x + forceX * dt, velocity.y + forceY * dt),
      owner.maxSpeed,
    );
    const speedY = owner.bAligning ? -owner.lvCfg.speed : velocity.y;
    moveBy(owner, this.addZigzagToStep(owner, velocity.x * dt * this.dtMoveX, dt), speedY * dt);
    attackOrResumeChase(owner);
  }

  override onExit(owner: MonsterTidal): void {
    super.onExit(owner);
    if (!this.isMonsterHidden) return;
    this.isMonsterHidden = false;
    const buff = owner.buffMgr?.get(BuffId.HiddenMonster);
    if (buff) owner.buffMgr!.clearBuff(buff);
    owner.collider?.setActive(true);
    owner.mySkeleton?.playQueue(['appear', 'idle']);
  }

  moveEnd(owner: MonsterTidal): boolean {
    return owner.isBanMove || owner.maxSpeed === 0;
  }

  /** Returns the sideways movement in this frame. Some monsters also move in a zigzag within their lane. */
  private addZigzagToStep(owner: MonsterTidal, step: number, dt: number): number {
    this.range = owner.sMoveRange ?? this.range;
    if (owner.monCfg.moveType !== MonsterMovement.Zigzag) return step;
    const zigzagStep = this.direction * dt * ZIGZAG_SPEED;
    this.distanceSinceTurn += zigzagStep;
    if (Math.abs(this.distanceSinceTurn) > this.range) {
      this.direction = -this.direction;
      this.distanceSinceTurn = 0;
    }
    const { x } = owner.node;
    return GameUtil.clampf(x + step + zigzagStep, -this.halfLaneWidth, this.halfLaneWidth) - x;
  }
}

/** The monster follows its target, but only sideways. */
export class MoveXState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    chaseTarget(owner);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isBanMove || owner.maxSpeed === 0) return;
    const { x: forceX, y: forceY } = owner.steering.calculate();
    const { velocity } = owner;
    GameUtil.Vec2Truncate(
      velocity.setVal(velocity.x + forceX * dt, velocity.y + forceY * dt),
      owner.maxSpeed,
    );
    moveBy(owner, velocity.x * dt, 0);
    if (velocity.lengthSquared() > 1e-5) owner.heading = heading.set(velocity).normalizeSelf();
    owner.updateDir(dt);
    attackOrResumeChase(owner);
  }
}
