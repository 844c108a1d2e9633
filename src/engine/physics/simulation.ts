import { Settings, World } from 'planck';
import { director } from '../core/director';
import { frameHooks } from '../core/frameHooks';
import { groups } from '../core/groups';
import { type Point, Vec2 } from '../core/vec2';
import { hearContacts } from './contacts';
import { Neighbours } from './Neighbours';
import { Outlines } from './Outlines';
import type { PhysicsCollider } from './PhysicsCollider';
import type { RigidBody } from './RigidBody';
import { UNIT } from './unit';

/** Where a ray enters a collider. */
export interface RayHit {
  collider: PhysicsCollider;
  point: Vec2;
  /** Away from the surface. */
  normal: Vec2;
  /** Of the ray's length, 0 at its start. */
  fraction: number;
}

const STEP = 1 / 60;
/** After a long frame the bodies lose time, or the next one would be longer still. */
const MOST_STEPS = 5;
const GRAVITY = -320;
/** How often each step mends velocities, and places. */
const EXACT = [8, 3] as const;
const ROUGH = [4, 2] as const;

// Fast shots keep their speed, also when they bounce.
Settings.maxTranslation = 10;
Settings.velocityThreshold = 0;

/** All rigid bodies of the scene, moved on in steps of one length. */
class Simulation {
  readonly world = new World({ gravity: { x: 0, y: GRAVITY / UNIT } });
  /** Those that take part: on active nodes. */
  private readonly bodies = new Set<RigidBody>();
  /** Those that left while it was stepping. */
  private readonly leaving = new Set<RigidBody>();
  /** By group: a bit for each group that it may meet. */
  private readonly meets: number[] = [];
  private readonly outlines = new Outlines();
  private late = 0;
  private rounds: readonly [velocities: number, places: number] = EXACT;

  constructor() {
    // The library takes it in no other way.
    Object.assign(this.world, { m_broadPhase: new Neighbours() });
    hearContacts(this.world);
    frameHooks.physics.push((dt) => this.update(dt));
  }

  /** For hundreds of bodies, of which none is so fast that it would pass a wall between two steps. */
  set isRough(on: boolean) {
    this.rounds = on ? ROUGH : EXACT;
    this.world.setContinuousPhysics(!on);
  }

  enter(body: RigidBody): void {
    this.leaving.delete(body);
    this.bodies.add(body);
  }

  /** It is out at once, or where the step that runs ends. */
  leave(body: RigidBody): void {
    this.bodies.delete(body);
    if (this.world.isLocked()) this.leaving.add(body);
    else body.withdraw();
  }

  /** Everybody on the way from one point to another, the nearest first; a wall of many edges counts at each. */
  rayCast(from: Point, to: Point): RayHit[] {
    this.prepare();
    const hits: RayHit[] = [];
    const start = { x: from.x / UNIT, y: from.y / UNIT };
    const end = { x: to.x / UNIT, y: to.y / UNIT };
    if (start.x === end.x && start.y === end.y) return hits;
    this.world.rayCast(start, end, (fixture, point, normal, fraction) => {
      const collider = fixture.getUserData() as PhysicsCollider;
      hits.push({
        collider,
        point: new Vec2(point.x * UNIT, point.y * UNIT),
        normal: new Vec2(normal.x, normal.y),
        fraction,
      });
      return 1;
    });
    return hits.sort((a, b) => a.fraction - b.fraction);
  }

  /** Whole steps, rounded: at the screen's own pace each frame has one. */
  private update(dt: number): void {
    if (director.hasPhysics) {
      this.late = Math.min(this.late + dt, MOST_STEPS * STEP);
      for (; this.late >= STEP / 2; this.late -= STEP) this.step();
    }
    this.outlines.show(director.showsPhysics ? this.world : null);
  }

  private step(): void {
    this.prepare();
    this.world.step(STEP, ...this.rounds);
    for (const body of this.leaving) body.withdraw();
    this.leaving.clear();
    for (const body of this.bodies) body.read();
  }

  /** Takes over what the game changed since the last step. */
  private prepare(): void {
    const { meets } = this;
    for (let a = 0; a < groups.names.length; a++) {
      meets[a] = 0;
      for (let b = 0; b < groups.names.length; b++) if (groups.mayMeet(a, b)) meets[a] |= 1 << b;
    }
    for (const body of this.bodies) body.write(this.world, meets[body.node.groupIndex]);
  }
}

export const simulation = new Simulation();
