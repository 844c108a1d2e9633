/*
 * Splits keyframes into parallel arrays once, then finds the value at a given time by locating the
 * surrounding two keys and blending between them with the ease of the earlier one.
 */
import type { RigEase, RigKey } from '../../assets/SkeletonRig';

const EASES: Record<RigEase, (part: number) => number> = {
  linear: (part) => part,
  sine: (part) => 0.5 - 0.5 * Math.cos(Math.PI * part),
  in: (part) => part ** 3,
  out: (part) => 1 - (1 - part) ** 3,
  // Holds the key's value until the next key is reached.
  step: () => 0,
};

/** A number over time, from keyframes. */
export class Curve {
  private readonly times: Float32Array;
  private readonly values: Float32Array;
  private readonly eases: readonly ((part: number) => number)[];

  constructor(keys: readonly RigKey[]) {
    this.times = Float32Array.from(keys, (key) => key[0]);
    this.values = Float32Array.from(keys, (key) => key[1]);
    this.eases = keys.map((key) => EASES[key[2] ?? 'linear']);
  }

  at(time: number): number {
    const { times, values } = this;
    const last = times.length - 1;
    if (time >= times[last]) return values[last];
    let key = 0;
    // Needs ascending times. Of several keys at the same time the last one wins: with times 0, 1,
    // 1, 2, time 1 stops at index 2.
    while (key < last && times[key + 1] <= time) key++;
    if (time <= times[key]) return values[key];
    const part = this.eases[key]((time - times[key]) / (times[key + 1] - times[key]));
    return values[key] + (values[key + 1] - values[key]) * part;
  }
}
