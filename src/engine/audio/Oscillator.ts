import type { Wave } from './SoundRecipe';

/** Rounds off the jump of a square or saw, which would ring far above the tone's own pitch. */
function smoothJump(phase: number, step: number): number {
  if (phase < step) {
    const t = phase / step - 1;
    return -t * t;
  }
  if (phase > 1 - step) {
    const t = (phase - 1) / step + 1;
    return t * t;
  }
  return 0;
}

/** Gives a wave sample by sample; `step` = cycles per sample. */
export class Oscillator {
  private phase = 0;
  private seed = 0x2545f491;

  constructor(private readonly wave: Wave) {}

  next(step: number): number {
    const { phase } = this;
    this.phase = (phase + step) % 1;
    switch (this.wave) {
      case 'sine':
        return Math.sin(phase * 2 * Math.PI);
      case 'triangle':
        return 1 - 4 * Math.abs(((phase + 0.75) % 1) - 0.5);
      case 'saw':
        return 2 * phase - 1 - smoothJump(phase, step);
      case 'square':
        return (phase < 0.5 ? 1 : -1) + smoothJump(phase, step) - smoothJump((phase + 0.5) % 1, step);
      case 'noise':
        this.seed ^= this.seed << 13;
        this.seed ^= this.seed >>> 17;
        this.seed ^= this.seed << 5;
        return this.seed / 0x80000000;
    }
  }
}
