import { Manager } from '#game/manager/Manager';

/** Random values for the fight. They all come from the same seeded generator. */
export const random = (a: number, b: number): number => Manager.random.randomDouble(a, b);
export const randomInt = (a: number, b: number): number => Manager.random.randomInt(a, b);
export const weight = (percent: number): boolean => randomInt(0, 100) < percent;
export const weightFloat = (chance: number): boolean => random(0, 1) < chance;
