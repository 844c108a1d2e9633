import { BuffId } from '#game/config/ids';

/** What the player can choose at the start of a level. */
export interface StartChoice {
  title: string;
  /** Buffs, each with the main chapter that unlocks it. */
  cards: [buff: BuffId, chapter: number][];
}

/** The choices by level id. */
export const startChoices: Partial<Record<number, StartChoice>> = {
  10001: {
    title: '选择初始角色',
    cards: [
      [BuffId.StartAsArcher, 0],
      [BuffId.StartAsGunner, 3],
      [BuffId.StartAsMage, 3],
    ],
  },
  200002: {
    title: '选择初始武器',
    cards: [
      [BuffId.StartWithDagger, 0],
      [BuffId.StartWithFreezeGun, 6],
      [BuffId.StartWithLaser, 8],
    ],
  },
};
