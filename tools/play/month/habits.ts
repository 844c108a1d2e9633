/** How a simulated player uses the game. Simulated players never spend money. */
export interface Habits {
  name: string;
  /** Hours of the day when the player opens the game. */
  visitHours: number[];
  /** Minutes that each visit lasts. */
  minutesPerVisit: number;
  /** After this many defeats in a level, the player doesn't try it again until the next visit. */
  maxDefeatsPerLevel: number;
  /** Number of challenge fights per visit. */
  challengesPerVisit: number;
  /**
   * Number of rewarded ads per day. The monthly total must stay below a hundred, because that has to be enough to find
   * all equipment.
   */
  adsPerDay: number;
}

export const diligentPlayer: Habits = {
  name: 'diligent',
  visitHours: [8, 13, 18, 22],
  minutesPerVisit: 30,
  maxDefeatsPerLevel: 3,
  challengesPerVisit: 2,
  adsPerDay: 3,
};

/** A player who visits once a day and always presses the start button, which opens the next chapter. */
export const casualPlayer: Habits = {
  name: 'casual',
  visitHours: [20],
  minutesPerVisit: 25,
  maxDefeatsPerLevel: 5,
  challengesPerVisit: 1,
  adsPerDay: 0,
};
