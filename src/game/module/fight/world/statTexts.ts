const LABELS: Record<string, string> = {
  atk: '攻击力',
  hp: '血量',
  atkArea: '攻击范围',
  crit: '暴击率',
  speed: '移动速度',
};

type Stats = Record<string, unknown>;

/** What the second has more than the first, for every number of the first that differs. */
export function checkProperty(a: Stats, b: Stats): Record<string, number> {
  const differences: Record<string, number> = {};
  for (const key in a) {
    const difference = typeof a[key] === 'number' && b[key] ? Number(b[key]) - a[key] : 0;
    if (difference !== 0) differences[key] = difference;
  }
  return differences;
}

/** The listed differences in one line: "攻击力+20, 暴击率+5%". */
export function transformDesc(differences: Record<string, number>, keys: readonly string[]): string {
  const items = Object.keys(differences).filter((key) => keys.includes(key));
  return items
    .map((key) => {
      const value = differences[key].getFixed(3);
      const shown = key === 'crit' ? `${Math.round(100 * value)}%` : Math.round(value);
      return `${LABELS[key] ?? key}${value > 0 ? '+' : ''}${shown}`;
    })
    .join(', ');
}
