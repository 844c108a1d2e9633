const names = ['default', 'UI', 'Game', 'Role', 'Monsetr', 'Bullet', 'Goods', 'Neutrality', 'Wall'] as const;

/** Which groups each group may meet at start. */
const meetings: Record<string, readonly string[]> = {
  default: ['default'],
  Role: ['Bullet', 'Goods', 'Neutrality', 'Wall'],
  Monsetr: ['Bullet', 'Neutrality', 'Wall'],
  Bullet: ['Role', 'Monsetr', 'Neutrality', 'Wall'],
  Goods: ['Role', 'Neutrality', 'Wall'],
  Neutrality: ['Role', 'Monsetr', 'Bullet', 'Goods'],
  Wall: ['Role', 'Monsetr', 'Bullet', 'Goods'],
};

/** A node's group decides which camera draws it and what it may collide with. */
export const groups = {
  names: names as readonly string[],

  /** -1 for an unknown name. */
  indexOf(name: string): number {
    return groups.names.indexOf(name);
  },

  /** Flags [row][column], replaceable as a whole. */
  matrix: startMatrix(),

  /** Either of the two cells is enough. */
  mayMeet(a: number, b: number): boolean {
    return groups.matrix[a]?.[b] === true || groups.matrix[b]?.[a] === true;
  },
};

export function startMatrix(): boolean[][] {
  return names.map((row) => names.map((column) => meetings[row]?.includes(column) ?? false));
}
