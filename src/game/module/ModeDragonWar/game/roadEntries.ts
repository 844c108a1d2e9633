export enum RoadEntryType {
  Add = 1,
  Subtract = 2,
  Multiply = 3,
  Divide = 4,
  /** Stops the dragon and takes this number of its bodies. */
  Lock = 5,
  /** Leads to the battle. The two numbers are the enemy's sections and the bodies in each section. */
  Door = 10,
}

/** A gate, lock or door on the road: an `RoadEntryType`, followed by its numbers. */
export type RoadEntry = readonly number[];

const OPERATOR_SYMBOLS: Record<number, string> = {
  [RoadEntryType.Add]: '+',
  [RoadEntryType.Subtract]: '-',
  [RoadEntryType.Multiply]: 'x',
  [RoadEntryType.Divide]: '÷',
};

export const getEntryText = ([type, amount]: RoadEntry): string => (OPERATOR_SYMBOLS[type] ?? '') + amount;

export const isBodyLoss = ([type]: RoadEntry): boolean =>
  type === RoadEntryType.Subtract || type === RoadEntryType.Divide;

/** Returns the number of bodies after the entry. Without any bodies, the dragon is lost. */
export function getBodiesAfter(bodies: number, [type, amount]: RoadEntry): number {
  if (type === RoadEntryType.Add) return bodies + amount;
  if (type === RoadEntryType.Multiply) return bodies * amount;
  if (type === RoadEntryType.Divide) return Math.ceil(bodies / amount);
  if (type === RoadEntryType.Subtract || type === RoadEntryType.Lock) return Math.max(0, bodies - amount);
  return bodies;
}

/** Returns what the head meets on this side of the row. A row with a single gate is open on the right. */
export const getEntryAt = (row: readonly RoadEntry[], isRight: boolean): RoadEntry | undefined =>
  row[0][0] >= RoadEntryType.Lock ? row[0] : row[isRight ? 1 : 0];

export const countEnemyBodies = ([, sections, bodiesPerSection]: RoadEntry): number =>
  sections * bodiesPerSection;
