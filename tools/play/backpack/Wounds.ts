import type { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';

/** Seconds in which nobody can do anything about it. */
const BLINK = 10;

/** Writes down what the waves take of the home's life, as shares of all of it. */
export class Wounds {
  /** By waves, the first of them at 0. */
  readonly lost: number[] = [];
  /** The most within `BLINK` seconds. */
  worst = 0;
  private life = 0;
  private recent: { time: number; share: number }[] = [];

  /** A wave begins: packing has changed his life. */
  begin({ curAllHp }: BackpackHeroHome, wave: number): void {
    this.life = curAllHp;
    this.lost[wave - 1] = 0;
    this.recent = [];
  }

  /** Once a frame of the wave. */
  look({ curAllHp, maxAllHp }: BackpackHeroHome, time: number): void {
    const share = Math.max(0, this.life - curAllHp) / maxAllHp;
    this.life = curAllHp;
    if (share === 0) return;
    this.lost[this.lost.length - 1] += share;
    this.recent = [...this.recent.filter((hit) => time - hit.time < BLINK), { time, share }];
    this.worst = Math.max(
      this.worst,
      this.recent.reduce((sum, hit) => sum + hit.share, 0),
    );
  }
}
