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

const tempVelocity = new Vec2();
const tempPosition = new Vec2();

/**
 * Moves the owner by one step, according to its steering force. The vectors that the owner receives are reused, so the
 * owner has to copy them.
 */
export function steer(owner: SteeredEntity, dt: number, limitX?: Range | null, limitY?: Range | null): void {
  const force = owner.steering.calculate();
  tempVelocity.setVal(owner.velocity.x + force.x * dt, owner.velocity.y + force.y * dt);
  const { maxSpeed } = owner;
  if (maxSpeed > 0 && tempVelocity.lengthSquared() > maxSpeed * maxSpeed)
    tempVelocity.normalizeSelf().mulSelf(maxSpeed);
  owner.velocity = tempVelocity;

  tempPosition.setVal(owner.position.x + tempVelocity.x * dt, owner.position.y + tempVelocity.y * dt);
  owner.enforceNonPeretration(tempPosition);
  if (limitX) tempPosition.x = clamp(tempPosition.x, limitX);
  if (limitY) tempPosition.y = clamp(tempPosition.y, limitY);
  owner.setPosition(tempPosition);

  if (tempVelocity.lengthSquared() > MIN_SPEED_SQUARED_TO_TURN) owner.heading = tempVelocity.normalizeSelf();
  owner.updateDir(dt);
}

const clamp = (value: number, [min, max]: Range): number => Math.min(Math.max(value, min), max);
