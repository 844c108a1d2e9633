import type { Reward } from '#game/ListenID';

/**
 * What records and host need of features that are built upon them. Each feature puts its own answer here when it is
 * made; until then there is nothing to do.
 */
export const lobby = {
  /** The progression counts a rewarded video that was watched to its end. */
  addAdCount(): void {},
  /** The progression grants the equipment that new chapter progress opens. */
  checkUnlockEquip(): void {},
  /** The items turn pairs of [goods id, count] into rewards. */
  briefRewardArrTo(_goods: [id: number, count: number][]): Reward[] {
    return [];
  },
  /** The shop knows which cards the player owns. */
  ownsCard(_card: 'month' | 'forever'): boolean {
    return false;
  },
  /** The test panel's controller is made. */
  openTestPanel(): void {},
};
