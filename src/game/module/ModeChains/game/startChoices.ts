import { BuffId } from '#game/config/ids';

/** The cards that the player can choose from at the start of a level. Each card gives the hero a buff. */
interface StartChoice {
  title: string;
  /** The cards, each with the main chapter that unlocks it. */
  cards: [buff: BuffId, chapter: number][];
}

/** What the player can choose from at the start of a level, keyed by level ID. */
export const startingCardChoiceByLevelId: Partial<Record<number, StartChoice>> = {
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
