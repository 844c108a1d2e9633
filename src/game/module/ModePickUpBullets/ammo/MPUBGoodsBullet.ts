import { component } from '#engine';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { AmmoPiece } from './AmmoPiece';

const COPY_OFFSET_X = 10;

/** A bullet that falls down to the hero. He fires it when he has caught it. */
@component('MPUBGoodsBullet')
export class MPUBGoodsBullet extends AmmoPiece {
  onCollisionEnter(other: FCollider): void {
    if (!this.handleGate(other)) this.handleSpring(other);
  }

  protected override createCopy(gate: string): Promise<AmmoPiece> {
    return this.game!.createGoodsBullets(this.getPositionBeside(COPY_OFFSET_X), gate);
  }
}
