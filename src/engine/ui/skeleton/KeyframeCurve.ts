/*
 * Converts keyframes to typed arrays and evaluates them at arbitrary times. Before the first key
 * and after the last one the value stays constant; in between, the easing of the earlier key
 * shapes the blend.
 */
import type { RigEasing, RigKeyframe } from '../../assets/SkeletonRig';

const EASING_FUNCTIONS: Record<RigEasing, (progress: number) => number> = {
  linear: (progress) => progress,
  sine: (progress) => 0.5 - 0.5 * Math.cos(Math.PI * progress),
  in: (progress) => progress ** 3,
  out: (progress) => 1 - (1 - progress) ** 3,
  step: () => 0,
};

/** A number that changes over time, defined by keyframes. */
export class KeyframeCurve {
  private readonly times: Float32Array;
  private readonly values: Float32Array;
  private readonly easings: readonly ((progress: number) => number)[];

  /**
   * Expects at least one key, in ascending order of time. An easing left out means linear.
   */
  constructor(keys: readonly RigKeyframe[]) {
    this.times = Float32Array.from(keys, (key) => key[0]);
    this.values = Float32Array.from(keys, (key) => key[1]);
    this.easings = keys.map((key) => EASING_FUNCTIONS[key[2] ?? 'linear']);
  }

  getValueAt(time: number): number {
    const { times, values } = this;
    const last = times.length - 1;
    if (time >= times[last]) return values[last];
    let key = 0;
    while (key < last && times[key + 1] <= time) key++;
    if (time <= times[key]) return values[key];
    // For keys (0, 10, 'in') and (2, 20), time 1 gives 0.5 ** 3 = 0.125, and thus the value 11.25.
    const progress = this.easings[key]((time - times[key]) / (times[key + 1] - times[key]));
    return values[key] + (values[key + 1] - values[key]) * progress;
  }
}
