import { type Point, Vec2 } from '#engine';

/** What a fighter offers so that its states can steer it. */
export interface SteeredOwner {
  readonly steering: { calculate(): Point };
  velocity: Vec2;
  /** Not above 0 = no limit. */
  readonly maxSpeed: number;
  readonly position: Point;
  heading: Vec2;
  /** May correct the place in place, so that fighters don't stand in each other. */
  enforceNonPeretration(place: Vec2): void;
  setPosition(place: Vec2): void;
  updateDir(dt: number): void;
}

export type Range = readonly [min: number, max: number];

/** Below this the velocity has no direction worth turning to. */
const STILL = 1e-5;

const velocity = new Vec2();
const place = new Vec2();

/** One step along the steering force; the owner copies what it is given. */
export function steer(owner: SteeredOwner, dt: number, limitX?: Range | null, limitY?: Range | null): void {
  const force = owner.steering.calculate();
  velocity.setVal(owner.velocity.x + force.x * dt, owner.velocity.y + force.y * dt);
  const { maxSpeed } = owner;
  if (maxSpeed > 0 && velocity.lengthSqr() > maxSpeed * maxSpeed) velocity.normalizeSelf().mulSelf(maxSpeed);
  owner.velocity = velocity;

  place.setVal(owner.position.x + velocity.x * dt, owner.position.y + velocity.y * dt);
  owner.enforceNonPeretration(place);
  if (limitX) place.x = clamp(place.x, limitX);
  if (limitY) place.y = clamp(place.y, limitY);
  owner.setPosition(place);

  if (velocity.lengthSqr() > STILL) owner.heading = velocity.normalizeSelf();
  owner.updateDir(dt);
}

const clamp = (value: number, [min, max]: Range): number => Math.min(Math.max(value, min), max);
