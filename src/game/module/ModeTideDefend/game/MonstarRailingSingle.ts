import { component } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Gate } from './Gate';
import type { GateSide } from './GateSide';

/** The turret gets it from so near. */
const REACH = 230;
/** So far above its head the gate has missed it. */
const MISSED = 40;

/** A narrow gate: whoever isn't below it misses it. */
@component('MonstarRailingSingle')
export class MonstarRailingSingle extends Gate {
  private hitlotId = 0;

  override init(): void {
    this.hitlotId = 0;
    super.init();
  }

  /** A volley counts once. */
  protected override sideHit({ bulletVo }: Hurt.Data): GateSide | undefined {
    const volley = bulletVo?.lotId ?? 0;
    if (volley && volley === this.hitlotId) return undefined;
    this.hitlotId = volley;
    return this.sides[0];
  }

  override showBuffLayer(): void {
    this.setBuffInfo(this.sides[0], this.leftBlod, this.sprLeftBold);
  }

  override disMonster(): void {
    const turret = this.role!;
    if (turret.position.distance(this.position) < REACH) this.reachPos();
    else if (this.node.y < turret.haedPosition.y + MISSED) this.removeEntityToUpdate();
  }

  override reachPos(): void {
    this.take(this.sides[0]);
  }
}
