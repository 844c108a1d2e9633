import { component, type Point, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { enterPipe, PIPE_END } from '../level/pipes';
import { AmmoPiece } from './AmmoPiece';

const ASIDE = 3;
const PIPE_POWER = 700;
/** Where a piece falls in again that has come out of the pipes. */
const ABOVE: Readonly<Point> = new Vec2(0, 800);

/** Travels pipes. At their end it counts into the cup, and falls in from above for the hero to catch. */
@component('MPUBGoodsBullet2')
export class MPUBGoodsBullet2 extends AmmoPiece {
  /** Speed in a pipe. */
  power = PIPE_POWER;
  protected override readonly flattest: number = 65;

  override init(): void {
    super.init();
    this.power = this.game?.mapSettingComp?.pipePower || PIPE_POWER;
  }

  onCollisionEnter(other: FCollider): void {
    const { node, uuid } = other;
    if (node.name === PIPE_END && !this.ignore.includes(uuid)) void this.leavePipes(uuid);
    else if (!enterPipe(node.name, this.rigidBody, this.power)) this.meetSpring(other);
    this.meetGate(other);
  }

  protected override makeTwin(gate: string): Promise<AmmoPiece> {
    return this.game!.createGoodsBullets2(this.beside(ASIDE), gate, this.rigidBody.linearVelocity.clone());
  }

  private async leavePipes(end: string): Promise<void> {
    const game = this.game!;
    const { ID } = this;
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    this.ignore.push(end);
    // It waits in the cup until it is replaced.
    this.rigidBody.linearVelocity.setVal(0, 0);
    this.rigidBody.gravityScale = 0;
    game.packBulletNum++;
    game.handleCupShake();
    await game.createGoodsBullets(ABOVE, end);
    if (this.ID === ID && this.isActive) this.removeEntityToUpdate();
  }
}
