import { type Point, Vec2 } from '#engine';

/** What a fighter has to provide, so that its states can steer it. */
export interface SteeredEntity {
  readonly steering: { calculate(): Point };
  velocity: Vec2;
  /** Maximum speed. 0 or less means that there is no limit. */
  readonly maxSpeed: number;
  readonly position: Point;
  heading: Vec2;
  /** May modify the given position to keep fighters from overlapping. */
  enforceNonPeretration(position: Vec2): void;
  setPosition(position: Vec2): void;
  updateDir(dt: number): void;
}

export type Range = readonly [min: number, max: number];

/** If the squared speed is lower than this, the fighter keeps its heading. */
const MIN_SPEED_SQUARED_TO_TURN = 1e-5;

const newVelocity = new Vec2();
const newPosition = new Vec2();

/**
 * Moves the owner by one step, according to its steering force. The vectors that the owner receives are reused, so the
 * owner has to copy them.
 */
export function steer(owner: SteeredEntity, dt: number, limitX?: Range | null, limitY?: Range | null): void {
  const force = owner.steering.calculate();
  newVelocity.setVal(owner.velocity.x + force.x * dt, owner.velocity.y + force.y * dt);
  const { maxSpeed } = owner;
  if (maxSpeed > 0 && newVelocity.lengthSqr() > maxSpeed * maxSpeed)
    newVelocity.normalizeSelf().mulSelf(maxSpeed);
  owner.velocity = newVelocity;

  newPosition.setVal(owner.position.x + newVelocity.x * dt, owner.position.y + newVelocity.y * dt);
  owner.enforceNonPeretration(newPosition);
  if (limitX) newPosition.x = clamp(newPosition.x, limitX);
  if (limitY) newPosition.y = clamp(newPosition.y, limitY);
  owner.setPosition(newPosition);

  if (newVelocity.lengthSqr() > MIN_SPEED_SQUARED_TO_TURN) owner.heading = newVelocity.normalizeSelf();
  owner.updateDir(dt);
}

const clamp = (value: number, [min, max]: Range): number => Math.min(Math.max(value, min), max);
