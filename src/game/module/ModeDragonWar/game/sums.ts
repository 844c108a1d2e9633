export enum Sum {
  Plus = 1,
  Minus = 2,
  Times = 3,
  Parts = 4,
  /** Stops the dragon until it has paid. */
  Lock = 5,
  /** To the battle: the enemy's sections, and the bodies of each. */
  Door = 10,
}

/** What stands on the road. */
export type RoadEntry = readonly number[];

const SIGNS: Record<number, string> = {
  [Sum.Plus]: '+',
  [Sum.Minus]: '-',
  [Sum.Times]: 'x',
  [Sum.Parts]: '÷',
};

export const textOf = ([kind, n]: RoadEntry): string => (SIGNS[kind] ?? '') + n;

export const isLoss = ([kind]: RoadEntry): boolean => kind === Sum.Minus || kind === Sum.Parts;

/** Bodies after the entry; at none the dragon is lost. */
export function bodiesAfter(bodies: number, [kind, n]: RoadEntry): number {
  if (kind === Sum.Plus) return bodies + n;
  if (kind === Sum.Times) return bodies * n;
  if (kind === Sum.Parts) return Math.ceil(bodies / n);
  if (kind === Sum.Minus || kind === Sum.Lock) return Math.max(0, bodies - n);
  return bodies;
}

/** What the head meets there: a single gate lets the other side pass. */
export const entryAt = (row: readonly RoadEntry[], isRight: boolean): RoadEntry | undefined =>
  row[0][0] >= Sum.Lock ? row[0] : row[isRight ? 1 : 0];

export const enemyBodies = ([, sections, each]: RoadEntry): number => sections * each;
