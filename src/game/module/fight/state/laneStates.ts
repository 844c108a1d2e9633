import { Vec2 } from '#engine';
import { BuffId } from '#game/config/ids';
import { MonsterMovement } from '#game/config/MonsterCfg';
import { State } from '#game/fsm/State';
import { Manager } from '#game/manager/Manager';
import type { Monster } from '#game/module/fight/entity/Monster';
import type { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { GameUtil } from '#game/util/GameUtil';
import { MoveState as MonsterMoveState } from './monster/MoveState';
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

/** Removes the buff that marks a monster that can't be hit, and enables its collider again. */
function makeHittable(owner: Monster, buffId: BuffId): void {
  const buff = owner.buffMgr?.get(buffId);
  if (buff) owner.buffMgr!.clearBuff(buff);
  owner.collider?.setActive(true);
}

/** Changes the monster's velocity by the steering force of this frame, and returns the velocity. */
function applySteeringForce({ steering, velocity, maxSpeed }: Monster, dt: number): Vec2 {
  const force = steering.calculate();
  velocity.setVal(velocity.x + force.x * dt, velocity.y + force.y * dt);
  GameUtil.Vec2Truncate(velocity, maxSpeed);
  return velocity;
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
    makeHittable(owner, BuffId.AppearingMonster);
  }
}

/** The monster moves down its lane. */
export class MoveState extends MonsterMoveState<MonsterTidal> {
  /** Factor for the monster's horizontal velocity. With 0, the monster doesn't drift sideways. */
  dtMoveX = 0.5;
  private direction = 1;
  /** Sideways distance since the last turn of the zigzag. */
  private distanceSinceTurn = 0;
  private halfLaneWidth = 0;
  private isMonsterHidden = false;

  override onEnter(owner: MonsterTidal): void {
    super.onEnter(owner);
    this.distanceSinceTurn = 0;
    this.halfLaneWidth =
      (Manager.vo.designSize.width / owner.game!.gameCamera.cutZoomRatio) * HALF_LANE_TO_VIEW_WIDTH_RATIO;
    this.isMonsterHidden =
      owner.monCfg.moveType === MonsterMovement.Hidden && Boolean(owner.buffMgr?.get(BuffId.HiddenMonster));
    if (this.isMonsterHidden) disableColliderDuringState(owner, this.tag);
  }

  override onExit(owner: MonsterTidal): void {
    super.onExit(owner);
    if (!this.isMonsterHidden) return;
    this.isMonsterHidden = false;
    makeHittable(owner, BuffId.HiddenMonster);
    owner.mySkeleton?.playQueue(['appear', 'idle']);
  }

  protected override move(owner: MonsterTidal, dt: number): void {
    const velocity = applySteeringForce(owner, dt);
    const speedY = owner.bAligning ? -owner.lvCfg.speed : velocity.y;
    moveBy(owner, this.addZigzagToStep(owner, velocity.x * dt * this.dtMoveX, dt), speedY * dt);
  }

  /** Returns the sideways movement in this frame. Some monsters also move in a zigzag within their lane. */
  private addZigzagToStep(owner: MonsterTidal, step: number, dt: number): number {
    if (owner.monCfg.moveType !== MonsterMovement.Zigzag) return step;
    const zigzagStep = this.direction * dt * ZIGZAG_SPEED;
    this.distanceSinceTurn += zigzagStep;
    if (Math.abs(this.distanceSinceTurn) > (owner.sMoveRange ?? ZIGZAG_WIDTH)) {
      this.direction = -this.direction;
      this.distanceSinceTurn = 0;
    }
    const { x } = owner.node;
    return GameUtil.clampf(x + step + zigzagStep, -this.halfLaneWidth, this.halfLaneWidth) - x;
  }
}

/** The monster follows its target, but only sideways. */
export class MoveXState extends MonsterMoveState {
  protected override move(owner: Monster, dt: number): void {
    const velocity = applySteeringForce(owner, dt);
    moveBy(owner, velocity.x * dt, 0);
    if (velocity.lengthSquared() > 1e-5) owner.heading = heading.set(velocity).normalizeSelf();
    owner.updateDir(dt);
  }
}
