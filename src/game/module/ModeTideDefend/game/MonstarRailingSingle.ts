import { component } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Gate } from './Gate';
import type { GateSide } from './GateSide';

/** The turret gets the gate's value when the distance between them is smaller than this. */
const GATE_ACTIVATION_DISTANCE = 230;
/** A gate counts as missed when it is less than this far above the turret's head. */
const MIN_GATE_HEIGHT_ABOVE_TURRET = 40;

/** A narrow gate. The turret only gets the gate's value if it is below the gate. */
@component('MonstarRailingSingle')
export class MonstarRailingSingle extends Gate {
  private hitlotId = 0;

  override init(): void {
    this.hitlotId = 0;
    super.init();
  }

  /** Counts all bullets of a volley (those of a single shot) as one hit. */
  protected override registerHit({ bulletVo }: Hurt.Data): GateSide | undefined {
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
    if (turret.position.distance(this.position) < GATE_ACTIVATION_DISTANCE) this.reachPos();
    else if (this.node.y < turret.haedPosition.y + MIN_GATE_HEIGHT_ABOVE_TURRET) this.removeEntityToUpdate();
  }

  override reachPos(): void {
    this.applyGateBonusToTurret(this.sides[0]);
  }
}
