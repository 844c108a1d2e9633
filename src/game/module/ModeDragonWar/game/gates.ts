export enum GateType {
  Add = 1,
  Subtract = 2,
  Multiply = 3,
  Divide = 4,
  /** Stops the dragon until it has lost as much strength as the gate's second number says. */
  Lock = 5,
  /** Leads to the battle. The next two numbers are the enemy's number of segments and the strength of each segment. */
  Door = 10,
}

/**
 * A gate on the road, as defined in the table. The first number is the `GateType`, and the others depend on the type.
 */
export type GateSpec = readonly number[];

const OPERATOR_SYMBOLS: Record<number, string> = {
  [GateType.Add]: '+',
  [GateType.Subtract]: '-',
  [GateType.Multiply]: 'x',
  [GateType.Divide]: '÷',
};

export const getGateText = ([type, amount]: GateSpec): string => (OPERATOR_SYMBOLS[type] ?? '') + amount;

export const reducesStrength = ([type]: GateSpec): boolean =>
  type === GateType.Subtract || type === GateType.Divide;

/** Returns the dragon's strength after the gate. The run is lost when it reaches 0. */
export function getBodyCountAfterGate(bodies: number, [type, amount]: GateSpec): number {
  if (type === GateType.Add) return bodies + amount;
  if (type === GateType.Multiply) return bodies * amount;
  if (type === GateType.Divide) return Math.ceil(bodies / amount);
  if (type === GateType.Subtract || type === GateType.Lock) return Math.max(0, bodies - amount);
  return bodies;
}

/** Returns the gate on this side of the row, or undefined if there is none. Locks and doors cover both sides. */
export const getGateOnSide = (row: readonly GateSpec[], isRight: boolean): GateSpec | undefined =>
  row[0][0] >= GateType.Lock ? row[0] : row[isRight ? 1 : 0];

export const getEnemyBodyCount = ([, segmentCount, bodiesPerSegment]: GateSpec): number =>
  segmentCount * bodiesPerSegment;
