import { component, type Vec2 } from '#engine';
import { ListenID } from '#game/ListenID';
import { type Aim, AimingMonster } from '#game/module/duels/AimingMonster';
import { getThrowPowerForTarget } from '#game/module/fight/Bullet/knifeFlight';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { KnifeController } from './KnifeController';
import type { KnifeWorld } from './KnifeWorld';

/**
 * Once the opponent has found the exact angle, his throws still vary in power. Each hit increases the maximum variation
 * by this value.
 */
const THROW_POWER_VARIATION_PER_HIT = 6;

/** The player's opponent in a knife duel. */
@component('MTKMonster')
export class MTKMonster extends AimingMonster {
  knifeController!: KnifeController;
  /** The vector from the opponent to the player before the first hit. */
  private initialOffsetToPlayer!: Vec2;

  override get game(): KnifeWorld | null {
    return super.game as KnifeWorld | null;
  }

  override init(): void {
    super.init();
    this.horDir = -1;
    this.knifeController = new KnifeController(this);
    this.initialOffsetToPlayer = this.offsetToPlayer;
  }

  private get offsetToPlayer(): Vec2 {
    return this.game!.mainRole!.position.sub(this.position);
  }

  /** Uses the fight's seeded random generator, so that the fight can be replayed. */
  protected override random(from: number, to: number): number {
    return Game.random(from, to);
  }

  protected override pickRandomAim(): Aim {
    return { fireAngle: -90 - Game.random(30, 70), firePower: Game.random(50, 200) };
  }

  /**
   * The table defines a throw that hits at the initial distance. Adjusts the power of this throw to the current
   * distance, and adds a random error.
   */
  protected override pickInaccurateAim(maxError: number): Aim {
    const { hitBackNum, miniGameCfg } = this.game!;
    const [[power, angle]] = miniGameCfg.hitPowAng!;
    const { speed } = this.property!.cut;
    const [currentPower, initialPower] = [this.offsetToPlayer, this.initialOffsetToPlayer].map((offset) =>
      getThrowPowerForTarget(angle + 180, offset, speed),
    );
    const maxPowerError = maxError === 0 ? THROW_POWER_VARIATION_PER_HIT * hitBackNum : 0;
    return {
      fireAngle: angle + Game.random(-maxError, maxError),
      firePower:
        (power * currentPower) / initialPower +
        Game.random(-maxPowerError, maxPowerError) +
        2 * Game.random(-maxError, maxError),
    };
  }

  override toBeHit(): void {
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.game?.knockBack(this);
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.isDead) return;
    this.isDead = true;
    this.node.emit(ListenID.Fight_Dead, hurt);
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.showDeathEffects();
    this.game?.knockOffScreen(this);
    this.game?.sendEvent('BatchWin');
    endFight(true);
  }
}
