import { BuffId } from '#game/config/ids';

/** What a level lets the player begin with. */
export interface StartPick {
  title: string;
  /** Buffs, each with the main chapter that opens it. */
  cards: [buff: BuffId, chapter: number][];
}

/** By level. */
export const startPicks: Partial<Record<number, StartPick>> = {
  10001: {
    title: '选择初始角色',
    cards: [
      [BuffId.AsArcher, 0],
      [BuffId.AsGunner, 3],
      [BuffId.AsMage, 3],
    ],
  },
  200002: {
    title: '选择初始武器',
    cards: [
      [BuffId.WithDagger, 0],
      [BuffId.WithFreezeGun, 6],
      [BuffId.WithLaser, 8],
    ],
  },
};
