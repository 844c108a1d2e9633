import { Vec2 } from '#engine';
import { BuffId } from '#game/config/ids';
import { MonsterWay } from '#game/config/MonsterCfg';
import { State } from '#game/fsm/State';
import { Manager } from '#game/manager/Manager';
import type { Monster } from '#game/module/fight/entity/Monster';
import type { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { GameUtil } from '#game/util/GameUtil';
import { chase, chaseAgain } from './monster/chase';
import { moveBy } from './moveBy';

const APPEAR_SECONDS = 2;

const ZIGZAG_SPEED = 100;
const ZIGZAG_WIDTH = 120;
/** Half a lane's width as a share of the view. */
const HALF_LANE = 0.4;

const way = new Vec2();

/** Nobody can touch it while it is in this state: its start of life switches the collider on a frame later. */
function hideIn(owner: Monster, state: State.Type): void {
  owner.collider?.setActive(false);
  owner.delayByGame(() => {
    if (owner.cutStateTag === state) owner.collider?.setActive(false);
  });
}

/** Strikes or waits as soon as its target is in reach. */
function strikeInReach(owner: Monster): void {
  if (owner.isInAttackRange() !== 0) chaseAgain(owner);
  else if (owner.readyToAttack()) owner.toAttack();
  else owner.toIdle();
}

/** Flies in, untouchable. */
export class AppearState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.APPEAR;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('fiy');
    owner.addBuff(BuffId.Appearing);
    hideIn(owner, this.tag);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.time > APPEAR_SECONDS) owner.toIdle();
  }

  override onExit(owner: Monster): void {
    super.onExit(owner);
    const buff = owner.buffMgr?.get(BuffId.Appearing);
    if (buff) owner.buffMgr!.clearBuff(buff);
    owner.collider?.setActive(true);
  }
}

/** Comes down its lane. */
export class MoveState extends State.BaseModel<MonsterTidal> {
  /** Share of its way to the side that it takes. */
  dtMoveX = 0.5;
  range = ZIGZAG_WIDTH;
  private direction = 1;
  /** Sideways since the last turn. */
  private travelled = 0;
  private halfLane = 0;
  private isHidden = false;

  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: MonsterTidal): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    chase(owner);
    this.travelled = 0;
    this.halfLane = (Manager.vo.designSize.width / owner.game!.gameCamera.cutZoomRatio) * HALF_LANE;
    this.isHidden = owner.monCfg.moveType === MonsterWay.Hidden && Boolean(owner.buffMgr?.get(BuffId.Hidden));
    if (this.isHidden) hideIn(owner, this.tag);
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
    const down = owner.bAligning ? -owner.lvCfg.speed : velocity.y;
    moveBy(owner, this.sideStep(owner, velocity.x * dt * this.dtMoveX, dt), down * dt);
    strikeInReach(owner);
  }

  override onExit(owner: MonsterTidal): void {
    super.onExit(owner);
    if (!this.isHidden) return;
    this.isHidden = false;
    const buff = owner.buffMgr?.get(BuffId.Hidden);
    if (buff) owner.buffMgr!.clearBuff(buff);
    owner.collider?.setActive(true);
    owner.mySkeleton?.playQueue(['appear', 'idle']);
  }

  moveEnd(owner: MonsterTidal): boolean {
    return owner.isBanMove || owner.maxSpeed === 0;
  }

  /** Zigzag kinds swing within their lane. */
  private sideStep(owner: MonsterTidal, step: number, dt: number): number {
    this.range = owner.sMoveRange ?? this.range;
    if (owner.monCfg.moveType !== MonsterWay.Zigzag) return step;
    const swing = this.direction * dt * ZIGZAG_SPEED;
    this.travelled += swing;
    if (Math.abs(this.travelled) > this.range) {
      this.direction = -this.direction;
      this.travelled = 0;
    }
    const { x } = owner.node;
    return GameUtil.clampf(x + step + swing, -this.halfLane, this.halfLane) - x;
  }
}

/** Follows its target sideways only. */
export class MoveXState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    chase(owner);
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
    if (velocity.lengthSqr() > 1e-5) owner.heading = way.set(velocity).normalizeSelf();
    owner.updateDir(dt);
    strikeInReach(owner);
  }
}
