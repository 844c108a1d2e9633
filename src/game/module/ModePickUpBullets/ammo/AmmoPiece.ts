import { component, host, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MoveEntity } from '#game/module/fight/entity/MoveEntity';
import { showUse } from '#game/module/fight/util/showUse';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { PhysicsCollider, RigidBody } from '#physics';
import type { PickUpWorld } from '../game/PickUpWorld';
import { M31_SpringWall } from '../level/M31_SpringWall';
import { MPUBEatWall } from '../level/MPUBEatWall';

const GATES = 'Neutrality';
const MOUTH = 'Eat';
const SPRING = 'M31_SpringWall';
const SPRING_END = 'wall_spring_cancel';
/** Nothing multiplies or eats a piece that bears this mark: those of the greatest gate. */
const IMMUNE = '9999999';
const GREATEST_GATE = 15;
const STEEPEST = 90;
const DEGREE = Math.PI / 180;

/** What the hand drops: a small body that springs throw, gates multiply and mouths swallow. */
@component('AmmoPiece')
export class AmmoPiece extends MoveEntity {
  /** Colliders that have had their effect on it. */
  readonly ignore: string[] = [];
  rigidBody!: RigidBody;
  /** The flattest angle at which a spring of chance throws it. */
  protected readonly flattest: number = 45;

  override get game(): PickUpWorld | null {
    return super.game as PickUpWorld | null;
  }

  override init(): void {
    super.init();
    this.rigidBody = this.node.getComponent(RigidBody)!;
    this.flies = false;
  }

  override unuse(): void {
    super.unuse();
    this.ignore.length = 0;
  }

  /** Thrown by a spring it passes all walls, until it meets the end of its flight. */
  private set flies(on: boolean) {
    this.node.getComponent(PhysicsCollider)!.enabled = !on;
  }

  /** True when the node was one of those that multiply or swallow. */
  protected meetGate(other: FCollider): boolean {
    const { node, uuid } = other;
    if (node.group !== GATES || this.ignore.includes(uuid) || this.ignore.includes(IMMUNE)) return false;
    showUse(node, SoundDefine.sfx_pop_2);
    if (node.name === MOUTH) {
      this.removeEntityToUpdate();
      node.parent!.getComponent(MPUBEatWall)?.eat();
    } else this.multiply(other);
    return true;
  }

  protected meetSpring({ node, uuid }: FCollider): void {
    if (node.name === SPRING_END) this.flies = false;
    if (node.name !== SPRING || this.ignore.includes(uuid)) return;
    this.ignore.push(uuid);
    showUse(node, SoundDefine.sfx_bulletreound);
    this.flies = true;
    const { angle, power, isRandomAngle } = node.getComponent(M31_SpringWall)!;
    const { flattest } = this;
    const way =
      DEGREE * (isRandomAngle ? flattest + Math.floor(host.random() * (STEEPEST - flattest)) : angle);
    this.rigidBody.linearVelocity.setVal(-power * Math.cos(way), power * Math.sin(way));
  }

  /** One copy a frame, for as long as it is there itself. */
  private multiply({ node: gate, uuid }: FCollider): void {
    this.ignore.push(uuid);
    gate.getChildByName('label_mask')?.setActive(false);
    const factor = Number(gate.name);
    if (!Number.isInteger(factor) || factor < 2) return;
    const copy = async () => {
      const twin = await this.makeTwin(uuid);
      if (factor === GREATEST_GATE) twin.ignore.push(IMMUNE);
    };
    this.schedule(() => void copy(), 0, factor - 2);
  }

  /** Another piece of its kind beside it, which doesn't pass the same gate again. */
  protected makeTwin(_gate: string): Promise<AmmoPiece> {
    throw new Error(`${this.node} has no twin`);
  }

  protected beside(distance: number): Vec2 {
    return new Vec2(this.node.x + distance, this.node.y);
  }
}
