import type { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import { sumBy } from '../results';

/** Health that is lost within this many seconds counts as a sudden loss, because the player has no time to react. */
const SUDDEN_LOSS_PERIOD_SECONDS = 10;

/**
 * Records how much health each wave of a backpack battle takes from the home, which the player defends. All values are
 * fractions of the home's maximum health.
 */
export class HealthLossTracker {
  /** Health lost in each wave. The first wave has index 0. */
  readonly healthLossPerWave: number[] = [];
  /** The most health that was lost within `SUDDEN_LOSS_PERIOD_SECONDS`. */
  maxSuddenHealthLoss = 0;
  private lastHealth = 0;
  private recentHits: { time: number; share: number }[] = [];

  /**
   * Called when a wave starts. Reads the health again, because changes in the backpack may have affected it since the
   * last wave.
   */
  startTrackingWave({ curAllHp }: BackpackHeroHome, wave: number): void {
    this.lastHealth = curAllHp;
    this.healthLossPerWave[wave - 1] = 0;
    this.recentHits = [];
  }

  /** Called in each frame of the wave. */
  update({ curAllHp, maxAllHp }: BackpackHeroHome, time: number): void {
    const lostShare = Math.max(0, this.lastHealth - curAllHp) / maxAllHp;
    this.lastHealth = curAllHp;
    if (lostShare === 0) return;
    this.healthLossPerWave[this.healthLossPerWave.length - 1] += lostShare;
    this.recentHits = [
      ...this.recentHits.filter((hit) => time - hit.time < SUDDEN_LOSS_PERIOD_SECONDS),
      { time, share: lostShare },
    ];
    this.maxSuddenHealthLoss = Math.max(
      this.maxSuddenHealthLoss,
      sumBy(this.recentHits, ({ share }) => share),
    );
  }
}
