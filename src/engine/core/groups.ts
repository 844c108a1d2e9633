const NODE_GROUP_NAMES = [
  'default',
  'UI',
  'Game',
  'Role',
  'Monsetr',
  'Bullet',
  'Goods',
  'Neutrality',
  'Wall',
] as const;

/** For each group, the groups that it can collide with when the game starts. */
const DEFAULT_COLLIDING_GROUPS: Record<string, readonly string[]> = {
  default: ['default'],
  Role: ['Bullet', 'Goods', 'Neutrality', 'Wall'],
  Monsetr: ['Bullet', 'Neutrality', 'Wall'],
  Bullet: ['Role', 'Monsetr', 'Neutrality', 'Wall'],
  Goods: ['Role', 'Neutrality', 'Wall'],
  Neutrality: ['Role', 'Monsetr', 'Bullet', 'Goods'],
  Wall: ['Role', 'Monsetr', 'Bullet', 'Goods'],
};

/** Groups of nodes. A node's group decides which cameras draw the node and what it can collide with. */
export const nodeGroups = {
  names: NODE_GROUP_NAMES as readonly string[],

  /** Returns the index of a group, or -1 if the name is unknown. */
  indexOf(name: string): number {
    return nodeGroups.names.indexOf(name);
  },

  /** `collisionMatrix[a][b]` is true if group a can collide with group b. Game code may replace the whole matrix. */
  collisionMatrix: createDefaultCollisionMatrix(),

  /** Whether two groups can collide. The matrix only has to allow this in one direction. */
  canCollide(a: number, b: number): boolean {
    return nodeGroups.collisionMatrix[a]?.[b] === true || nodeGroups.collisionMatrix[b]?.[a] === true;
  },

  /** For each group, a bit mask of the groups that it can collide with. */
  collisionMasks: [] as number[],

  /** Updates the bit masks. Call this before each search for collisions, because the matrix may have changed. */
  updateCollisionMasks(): void {
    const { collisionMasks, names } = nodeGroups;
    for (let a = 0; a < names.length; a++) {
      collisionMasks[a] = 0;
      for (let b = 0; b < names.length; b++) if (nodeGroups.canCollide(a, b)) collisionMasks[a] |= 1 << b;
    }
  },
};

export function createDefaultCollisionMatrix(): boolean[][] {
  return NODE_GROUP_NAMES.map((row) =>
    NODE_GROUP_NAMES.map((column) => DEFAULT_COLLIDING_GROUPS[row]?.includes(column) ?? false),
  );
}
