/* Functions that compare stats. The game doesn't use them yet. */

const STAT_LABELS: Record<string, string> = {
  atk: '攻击力',
  hp: '血量',
  atkArea: '攻击范围',
  crit: '暴击率',
  speed: '移动速度',
};

type Stats = Record<string, unknown>;

/** Returns the differences between the numbers in `b` and those in `a`. Leaves out equal numbers, and zeros in `b`. */
export function checkProperty(a: Stats, b: Stats): Record<string, number> {
  const differences: Record<string, number> = {};
  for (const key in a) {
    const difference = typeof a[key] === 'number' && b[key] ? Number(b[key]) - a[key] : 0;
    if (difference !== 0) differences[key] = difference;
  }
  return differences;
}

/** Formats the differences with these keys as one line, such as "攻击力+20, 暴击率+5%". */
export function transformDesc(differences: Record<string, number>, keys: readonly string[]): string {
  const items = Object.keys(differences).filter((key) => keys.includes(key));
  return items
    .map((key) => {
      const value = differences[key].getFixed(3);
      const shownValue = key === 'crit' ? `${Math.round(100 * value)}%` : Math.round(value);
      return `${STAT_LABELS[key] ?? key}${value > 0 ? '+' : ''}${shownValue}`;
    })
    .join(', ');
}
