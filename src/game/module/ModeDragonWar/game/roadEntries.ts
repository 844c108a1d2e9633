export enum RoadEntryType {
  Add = 1,
  Subtract = 2,
  Multiply = 3,
  Divide = 4,
  /** Stops the dragon and takes bodies from it. The second number of the gate is the number of bodies. */
  Lock = 5,
  /**
   * Leads to the battle. The next two numbers are the enemy's number of segments and the number of bodies per segment.
   */
  Door = 10,
}

/**
 * A gate on the road, as defined in the table. The first number is the `GateType`, and the others depend on the type.
 */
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

/** Returns the dragon's number of bodies after the gate. The run is lost when no bodies are left. */
export function getBodiesAfter(bodies: number, [type, amount]: RoadEntry): number {
  if (type === RoadEntryType.Add) return bodies + amount;
  if (type === RoadEntryType.Multiply) return bodies * amount;
  if (type === RoadEntryType.Divide) return Math.ceil(bodies / amount);
  if (type === RoadEntryType.Subtract || type === RoadEntryType.Lock) return Math.max(0, bodies - amount);
  return bodies;
}

/** Returns the gate on this side of the row, or undefined if there is none. Locks and doors cover both sides. */
export const getEntryAt = (row: readonly RoadEntry[], isRight: boolean): RoadEntry | undefined =>
  row[0][0] >= RoadEntryType.Lock ? row[0] : row[isRight ? 1 : 0];

export const countEnemyBodies = ([, sections, bodiesPerSection]: RoadEntry): number =>
  sections * bodiesPerSection;
