/** What a level lets the player begin with. */
export interface StartPick {
  title: string;
  /** Buffs, each with the main chapter that opens it. */
  cards: [buff: number, chapter: number][];
}

/** By level. */
export const startPicks: Partial<Record<number, StartPick>> = {
  10001: {
    title: '选择初始角色',
    cards: [
      [1039, 0],
      [1041, 3],
      [1043, 3],
    ],
  },
  200002: {
    title: '选择初始武器',
    cards: [
      [1049, 0],
      [1050, 6],
      [1051, 8],
    ],
  },
};
