/** How a simulated player uses the game. Simulated players never spend money. */
export interface Habits {
  name: string;
  /** Hours of the day when the player opens the game. */
  sessionStartHours: number[];
  /** Minutes that each session lasts. */
  minutesPerSession: number;
  /** After this many defeats in a level, the player doesn't try it again until the next session. */
  maxDefeatsPerLevel: number;
  /** Number of challenge fights per session. */
  challengesPerSession: number;
  /**
   * Number of rewarded ads per day. The monthly total must stay below a hundred, because that has to be enough to find
   * all equipment.
   */
  adsPerDay: number;
}

export const diligentPlayerHabits: Habits = {
  name: 'diligent',
  sessionStartHours: [8, 13, 18, 22],
  minutesPerSession: 30,
  maxDefeatsPerLevel: 3,
  challengesPerSession: 2,
  adsPerDay: 3,
};

/** A player who visits once a day and always presses the start button, which opens the next chapter. */
export const casualPlayerHabits: Habits = {
  name: 'casual',
  sessionStartHours: [20],
  minutesPerSession: 25,
  maxDefeatsPerLevel: 5,
  challengesPerSession: 1,
  adsPerDay: 0,
};
