import { component, platform, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MoveEntity } from '#game/module/fight/entity/MoveEntity';
import { playActivationEffect } from '#game/module/fight/util/playActivationEffect';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { PhysicsCollider, RigidBody } from '#physics';
import type { PickUpBulletsWorld } from '../game/PickUpBulletsWorld';
import { M31_SpringWall } from '../level/M31_SpringWall';
import { MPUBEatWall } from '../level/MPUBEatWall';

const GATE_COLLISION_GROUP = 'Neutrality';
const MOUTH_NODE_NAME = 'Eat';
const SPRING_NODE_NAME = 'M31_SpringWall';
const SPRING_STOP_NODE_NAME = 'wall_spring_cancel';
/**
 * An entry in `ignore` that makes a bullet immune to all gates and mouths. Gates multiply bullets, and mouths swallow
 * them. The gates that multiply the most add this entry to the copies.
 */
const IGNORE_ALL_GATES_ID = '9999999';
const MAX_GATE_MULTIPLIER = 15;
const MAX_SPRING_LAUNCH_DEGREES = 90;
const RADIANS_PER_DEGREE = Math.PI / 180;

/** A bullet that the hand drops. Springs throw it, gates multiply it, and mouths swallow it. */
@component('DroppedBullet')
export class DroppedBullet extends MoveEntity {
  /** IDs of colliders that have already affected the bullet and are ignored from now on. */
  readonly ignore: string[] = [];
  rigidBody!: RigidBody;
  /** Minimum angle in degrees for springs that throw the bullet at a random angle. */
  protected readonly minLaunchDegrees: number = 45;

  override get game(): PickUpBulletsWorld | null {
    return super.game as PickUpBulletsWorld | null;
  }

  override init(): void {
    super.init();
    this.rigidBody = this.node.getComponent(RigidBody)!;
    this.passesThroughWalls = false;
  }

  override unuse(): void {
    super.unuse();
    this.ignore.length = 0;
  }

  /**
   * Whether the bullet is flying because a spring has thrown it. It passes through all walls until the end of its
   * flight.
   */
  private set passesThroughWalls(on: boolean) {
    this.node.getComponent(PhysicsCollider)!.enabled = !on;
  }

  /** Lets a gate multiply the bullet, or a mouth swallow it. Returns false if the other collider has no such effect. */
  protected applyGateEffect(other: FCollider): boolean {
    const { node, uuid } = other;
    if (
      node.group !== GATE_COLLISION_GROUP ||
      this.ignore.includes(uuid) ||
      this.ignore.includes(IGNORE_ALL_GATES_ID)
    )
      return false;
    playActivationEffect(node, SoundDefine.sfx_pop_2);
    if (node.name === MOUTH_NODE_NAME) {
      this.removeEntityToUpdate();
      node.parent!.getComponent(MPUBEatWall)?.eat();
    } else this.createCopies(other);
    return true;
  }

  protected applySpringEffect({ node, uuid }: FCollider): void {
    if (node.name === SPRING_STOP_NODE_NAME) this.passesThroughWalls = false;
    if (node.name !== SPRING_NODE_NAME || this.ignore.includes(uuid)) return;
    this.ignore.push(uuid);
    playActivationEffect(node, SoundDefine.sfx_bulletreound);
    this.passesThroughWalls = true;
    const { angle, power, isRandomAngle } = node.getComponent(M31_SpringWall)!;
    const { minLaunchDegrees } = this;
    const radians =
      RADIANS_PER_DEGREE *
      (isRandomAngle
        ? minLaunchDegrees + Math.floor(platform.random() * (MAX_SPRING_LAUNCH_DEGREES - minLaunchDegrees))
        : angle);
    this.rigidBody.linearVelocity.setVal(-power * Math.cos(radians), power * Math.sin(radians));
  }

  /**
   * Multiplies the bullet by the gate's number. One copy is created per frame, as long as the original bullet exists.
   */
  private createCopies({ node: gate, uuid }: FCollider): void {
    this.ignore.push(uuid);
    gate.getChildByName('label_mask')?.setActive(false);
    const factor = Number(gate.name);
    if (!Number.isInteger(factor) || factor < 2) return;
    const copy = async () => {
      const bullet = await this.createCopy(uuid);
      if (factor === MAX_GATE_MULTIPLIER) bullet.ignore.push(IGNORE_ALL_GATES_ID);
    };
    this.schedule(() => void copy(), 0, factor - 2);
  }

  /** Creates a copy beside the bullet. The gate that makes the copy doesn't multiply it again. */
  protected createCopy(_gateId: string): Promise<DroppedBullet> {
    throw new Error(`${this.node} can't be copied`);
  }

  protected getPositionToTheRight(distance: number): Vec2 {
    return new Vec2(this.node.x + distance, this.node.y);
  }
}
