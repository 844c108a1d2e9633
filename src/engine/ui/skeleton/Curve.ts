import type { RigKey } from '../../assets/SkeletonRig';

const EASES = ['linear', 'sine', 'step'];
const SINE = EASES.indexOf('sine');
const STEP = EASES.indexOf('step');

/** A number over time, from keyframes. */
export class Curve {
  private readonly times: Float32Array;
  private readonly values: Float32Array;
  private readonly eases: Uint8Array;

  constructor(keys: readonly RigKey[]) {
    this.times = Float32Array.from(keys, (key) => key[0]);
    this.values = Float32Array.from(keys, (key) => key[1]);
    this.eases = Uint8Array.from(keys, (key) => Math.max(0, EASES.indexOf(key[2] ?? 'linear')));
  }

  at(time: number): number {
    const { times, values } = this;
    const last = times.length - 1;
    if (time >= times[last]) return values[last];
    let key = 0;
    while (key < last && times[key + 1] <= time) key++;
    const ease = this.eases[key];
    if (time <= times[key] || ease === STEP) return values[key];
    let part = (time - times[key]) / (times[key + 1] - times[key]);
    if (ease === SINE) part = 0.5 - 0.5 * Math.cos(Math.PI * part);
    return values[key] + (values[key + 1] - values[key]) * part;
  }
}
