import type { Waveform } from './SoundRecipe';

/**
 * Returns a correction that smooths the jumps in a square or saw wave (PolyBLEP). Without the correction, the jumps
 * would cause audible distortion.
 */
function getAntiAliasingCorrection(phase: number, phaseIncrement: number): number {
  if (phase < phaseIncrement) {
    const t = phase / phaseIncrement - 1;
    return -t * t;
  }
  if (phase > 1 - phaseIncrement) {
    const t = (phase - 1) / phaseIncrement + 1;
    return t * t;
  }
  return 0;
}

/** Generates a sound wave sample by sample. `phaseIncrement` is the number of wave cycles per sample. */
export class Oscillator {
  private phase = 0;
  private seed = 0x2545f491;

  constructor(private readonly wave: Waveform) {}

  nextSample(phaseIncrement: number): number {
    const { phase } = this;
    this.phase = (phase + phaseIncrement) % 1;
    switch (this.wave) {
      case 'sine':
        return Math.sin(phase * 2 * Math.PI);
      case 'triangle':
        return 1 - 4 * Math.abs(((phase + 0.75) % 1) - 0.5);
      case 'saw':
        return 2 * phase - 1 - getAntiAliasingCorrection(phase, phaseIncrement);
      case 'square':
        return (
          (phase < 0.5 ? 1 : -1) +
          getAntiAliasingCorrection(phase, phaseIncrement) -
          getAntiAliasingCorrection((phase + 0.5) % 1, phaseIncrement)
        );
      case 'noise':
        this.seed ^= this.seed << 13;
        this.seed ^= this.seed >>> 17;
        this.seed ^= this.seed << 5;
        return this.seed / 0x80000000;
    }
  }
}
