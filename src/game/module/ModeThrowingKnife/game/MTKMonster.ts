import { component, type Vec2 } from '#engine';
import { ListenID } from '#game/ListenID';
import { type Aim, AimingMonster } from '#game/module/duels/AimingMonster';
import { powerFor } from '#game/module/fight/Bullet/arrowFlight';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { KnifeController } from './KnifeController';
import type { KnifeWorld } from './KnifeWorld';

/** What each hit takes from his power's accuracy, once his angle is exact. */
const SHAKEN = 6;

/** The opponent. */
@component('MTKMonster')
export class MTKMonster extends AimingMonster {
  knifeController!: KnifeController;
  /** To the player, before anybody was hit. */
  private firstWay!: Vec2;

  override get game(): KnifeWorld | null {
    return super.game as KnifeWorld | null;
  }

  override init(): void {
    super.init();
    this.horDir = -1;
    this.knifeController = new KnifeController(this);
    this.firstWay = this.wayToPlayer;
  }

  private get wayToPlayer(): Vec2 {
    return this.game!.mainRole!.position.sub(this.position);
  }

  /** Luck of the fight, which can be played again. */
  protected override random(from: number, to: number): number {
    return Game.random(from, to);
  }

  protected override glance(): Aim {
    return { fireAngle: -90 - Game.random(30, 70), firePower: Game.random(50, 200) };
  }

  /** The level tells the throw that hits over the first distance; it grows with the way. */
  protected override aimWithin(spread: number): Aim {
    const { hitBackNum, miniGameCfg } = this.game!;
    const [[power, angle]] = miniGameCfg.hitPowAng!;
    const { speed } = this.property!.cut;
    const [now, first] = [this.wayToPlayer, this.firstWay].map((way) => powerFor(angle + 180, way, speed));
    const shaken = spread === 0 ? SHAKEN * hitBackNum : 0;
    return {
      fireAngle: angle + Game.random(-spread, spread),
      firePower: (power * now) / first + Game.random(-shaken, shaken) + 2 * Game.random(-spread, spread),
    };
  }

  override toBeHit(): void {
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.game?.throwBack(this);
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.isDead) return;
    this.isDead = true;
    this.node.emit(ListenID.Fight_Dead, hurt);
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.showDeath();
    this.game?.throwOff(this);
    this.game?.sendEvent('BatchWin');
    endFight(true);
  }
}
