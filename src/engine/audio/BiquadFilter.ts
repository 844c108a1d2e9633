/** A second-order audio filter whose cutoff frequency can change while it runs. */
export class BiquadFilter {
  private b0 = 1;
  private b1 = 0;
  private b2 = 0;
  private a1 = 0;
  private a2 = 0;
  private z1 = 0;
  private z2 = 0;

  constructor(
    private readonly type: 'lowpass' | 'highpass' | 'bandpass',
    private readonly q: number,
    private readonly sampleRate: number,
  ) {}

  setCutoffFrequency(hz: number): void {
    const cutoff = Math.min(Math.max(hz, 10), this.sampleRate * 0.45);
    const w = (2 * Math.PI * cutoff) / this.sampleRate;
    const cos = Math.cos(w);
    const alpha = Math.sin(w) / (2 * this.q);
    const a0 = 1 + alpha;
    if (this.type === 'bandpass') {
      this.b0 = alpha / a0;
      this.b1 = 0;
      this.b2 = -this.b0;
    } else {
      const sign = this.type === 'lowpass' ? 1 : -1;
      this.b0 = (1 - sign * cos) / 2 / a0;
      this.b1 = sign * this.b0 * 2;
      this.b2 = this.b0;
    }
    this.a1 = (-2 * cos) / a0;
    this.a2 = (1 - alpha) / a0;
  }

  processSample(x: number): number {
    const y = this.b0 * x + this.z1;
    this.z1 = this.b1 * x - this.a1 * y + this.z2;
    this.z2 = this.b2 * x - this.a2 * y;
    return y;
  }
}
