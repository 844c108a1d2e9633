import { component, type Point, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { PIPE_END_NODE_NAME, sendThroughPipe } from '../level/pipes';
import { DroppedBullet } from './DroppedBullet';

const COPIED_BULLET_OFFSET_X = 3;
const DEFAULT_BULLET_SPEED_IN_PIPE = 700;
/** Position where a bullet reappears after leaving the pipes. From there, it falls to the hero. */
const BULLET_REENTRY_POSITION: Readonly<Point> = new Vec2(0, 800);

/**
 * A bullet that travels through pipes. At the end of the pipes, a cup counts the bullet, and a new bullet falls from
 * above for the hero to catch.
 */
@component('MPUBGoodsBullet2')
export class MPUBGoodsBullet2 extends DroppedBullet {
  /** Speed of the bullet in the pipes, in pixels per second. */
  power = DEFAULT_BULLET_SPEED_IN_PIPE;
  protected override readonly minLaunchDegrees: number = 65;

  override init(): void {
    super.init();
    this.power = this.game?.mapSettingComp?.pipePower || DEFAULT_BULLET_SPEED_IN_PIPE;
  }

  onCollisionEnter(other: FCollider): void {
    const { node, uuid } = other;
    if (node.name === PIPE_END_NODE_NAME && !this.ignore.includes(uuid)) void this.leavePipe(uuid);
    else if (!sendThroughPipe(node.name, this.rigidBody, this.power)) this.applySpringEffect(other);
    this.applyGateEffect(other);
  }

  protected override createCopy(gateId: string): Promise<DroppedBullet> {
    return this.game!.createGoodsBullets2(
      this.getPositionToTheRight(COPIED_BULLET_OFFSET_X),
      gateId,
      this.rigidBody.linearVelocity.clone(),
    );
  }

  private async leavePipe(pipeEndId: string): Promise<void> {
    const game = this.game!;
    const { ID } = this;
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    this.ignore.push(pipeEndId);
    // Keep the bullet in the cup until its replacement exists.
    this.rigidBody.linearVelocity.setVal(0, 0);
    this.rigidBody.gravityScale = 0;
    game.packBulletNum++;
    game.handleCupShake();
    await game.createGoodsBullets(BULLET_REENTRY_POSITION, pipeEndId);
    if (this.ID === ID && this.isActive) this.removeEntityToUpdate();
  }
}
