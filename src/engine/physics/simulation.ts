import { Settings, World } from 'planck';
import { director } from '../core/director';
import { frameHooks } from '../core/frameHooks';
import { nodeGroups } from '../core/groups';
import { type Point, Vec2 } from '../core/vec2';
import { registerContactListeners } from './contacts';
import type { PhysicsCollider } from './PhysicsCollider';
import { PhysicsDebugRenderer } from './PhysicsDebugRenderer';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';
import type { RigidBody } from './RigidBody';
import { SweepAndPrune } from './SweepAndPrune';

/** The point at which a ray enters a collider. */
interface RayHit {
  collider: PhysicsCollider;
  point: Vec2;
  /** Unit vector that points away from the surface. */
  normal: Vec2;
  /** Position on the ray, from 0 (start) to 1 (end). */
  fraction: number;
}

const SIMULATION_STEP_SECONDS = 1 / 60;
/**
 * Maximum number of simulation steps per frame. After a long frame, the bodies fall behind, because catching up would
 * make the next frame even longer.
 */
const MAX_SIMULATION_STEPS_PER_FRAME = 5;
const GRAVITY = -320;
/** Numbers of velocity and position corrections per simulation step. */
const HIGH_ACCURACY_SOLVER_ITERATIONS = [8, 3] as const;
/** Numbers of velocity and position corrections in scenes with hundreds of bodies. */
const LOW_ACCURACY_SOLVER_ITERATIONS = [4, 2] as const;

// Let fast bullets keep their speed, even when they bounce.
Settings.maxTranslation = 10;
Settings.velocityThreshold = 0;

/** Moves all rigid bodies of the scene in steps of equal length. */
class PhysicsSimulation {
  readonly world = new World({ gravity: { x: 0, y: GRAVITY / PIXELS_PER_PHYSICS_UNIT } });
  /** The bodies on active nodes, which take part in the simulation. */
  private readonly activeBodies = new Set<RigidBody>();
  private readonly bodiesRemovedDuringStep = new Set<RigidBody>();
  private readonly debugRenderer = new PhysicsDebugRenderer();
  private secondsToSimulate = 0;
  private iterations: readonly [velocities: number, positions: number] = HIGH_ACCURACY_SOLVER_ITERATIONS;

  constructor() {
    // The library has no official way to replace its broad phase, which finds overlapping boxes.
    Object.assign(this.world, { m_broadPhase: new SweepAndPrune() });
    registerContactListeners(this.world);
    frameHooks.physics.push((dt) => this.update(dt));
  }

  /** Reduces the accuracy to speed up scenes with hundreds of bodies. Very fast bodies may then pass through walls. */
  set usesLowAccuracy(on: boolean) {
    this.iterations = on ? LOW_ACCURACY_SOLVER_ITERATIONS : HIGH_ACCURACY_SOLVER_ITERATIONS;
    this.world.setContinuousPhysics(!on);
  }

  add(body: RigidBody): void {
    this.bodiesRemovedDuringStep.delete(body);
    this.activeBodies.add(body);
  }

  /** Removes a body from the simulation, immediately or at the end of the current step. */
  remove(body: RigidBody): void {
    this.activeBodies.delete(body);
    if (this.world.isLocked()) this.bodiesRemovedDuringStep.add(body);
    else body.deactivateOrDestroyBody();
  }

  /**
   * Returns all colliders that a ray between two points hits, starting with the nearest. A wall is included once for
   * each of its edges that the ray hits.
   */
  rayCast(from: Point, to: Point): RayHit[] {
    this.updateBodies();
    const hits: RayHit[] = [];
    const start = { x: from.x / PIXELS_PER_PHYSICS_UNIT, y: from.y / PIXELS_PER_PHYSICS_UNIT };
    const end = { x: to.x / PIXELS_PER_PHYSICS_UNIT, y: to.y / PIXELS_PER_PHYSICS_UNIT };
    if (start.x === end.x && start.y === end.y) return hits;
    this.world.rayCast(start, end, (fixture, point, normal, fraction) => {
      const collider = fixture.getUserData() as PhysicsCollider;
      hits.push({
        collider,
        point: new Vec2(point.x * PIXELS_PER_PHYSICS_UNIT, point.y * PIXELS_PER_PHYSICS_UNIT),
        normal: new Vec2(normal.x, normal.y),
        fraction,
      });
      return 1;
    });
    return hits.sort((a, b) => a.fraction - b.fraction);
  }

  /**
   * Runs a whole number of steps. The time is rounded, so that there is exactly one step per frame on a 60 Hz screen.
   */
  private update(dt: number): void {
    if (director.isPhysicsEnabled) {
      this.secondsToSimulate = Math.min(
        this.secondsToSimulate + dt,
        MAX_SIMULATION_STEPS_PER_FRAME * SIMULATION_STEP_SECONDS,
      );
      for (
        ;
        this.secondsToSimulate >= SIMULATION_STEP_SECONDS / 2;
        this.secondsToSimulate -= SIMULATION_STEP_SECONDS
      )
        this.step();
    }
    this.debugRenderer.show(director.showsPhysicsOutlines ? this.world : null);
  }

  private step(): void {
    this.updateBodies();
    this.world.step(SIMULATION_STEP_SECONDS, ...this.iterations);
    for (const body of this.bodiesRemovedDuringStep) body.deactivateOrDestroyBody();
    this.bodiesRemovedDuringStep.clear();
    for (const body of this.activeBodies) body.moveNodeToBody();
  }

  /** Updates all bodies with the changes that the game has made since the latest step. */
  private updateBodies(): void {
    nodeGroups.updateCollisionMasks();
    for (const body of this.activeBodies)
      body.updateBody(this.world, nodeGroups.collisionMasks[body.node.groupIndex]);
  }
}

export const physicsSimulation = new PhysicsSimulation();
