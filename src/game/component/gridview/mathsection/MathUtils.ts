export class MathUtils {
  static Clamp(value: number, low: number, high: number): number {
    return Math.max(low, Math.min(value, high));
  }
}
