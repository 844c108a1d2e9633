import { Manager } from '#game/manager/Manager';

/** Returns a random number between `a` and `b` from the fight's seeded generator. */
export const random = (a: number, b: number): number => Manager.random.randomDouble(a, b);
/** Returns a random integer from `a` to `b`, including both. */
export const randomInt = (a: number, b: number): number => Manager.random.randomInt(a, b);
/** Returns true about `percent`% of the time. */
export const weight = (percent: number): boolean => randomInt(0, 100) < percent;
/** Returns true with a probability of `chance`, from 0 to 1. */
export const weightFloat = (chance: number): boolean => random(0, 1) < chance;
