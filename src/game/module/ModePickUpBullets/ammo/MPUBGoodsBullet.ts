import { component } from '#engine';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { AmmoPiece } from './AmmoPiece';

const ASIDE = 10;

/** Falls, and becomes one shot of the hero who catches it. */
@component('MPUBGoodsBullet')
export class MPUBGoodsBullet extends AmmoPiece {
  onCollisionEnter(other: FCollider): void {
    if (!this.meetGate(other)) this.meetSpring(other);
  }

  protected override makeTwin(gate: string): Promise<AmmoPiece> {
    return this.game!.createGoodsBullets(this.beside(ASIDE), gate);
  }
}
