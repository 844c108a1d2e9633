/** How a simulated player uses the game. Simulated players never spend money. */
export interface Habits {
  name: string;
  /** Hours of the day at which the player opens the game. */
  visitHours: number[];
  /** Minutes that each visit lasts. */
  minutesPerVisit: number;
  /** Number of defeats after which the player doesn't try a level again until his next visit. */
  maxDefeatsPerLevel: number;
  /** Number of challenge fights per visit. */
  challengesPerVisit: number;
  /** Number of rewarded ads per day. Over a month, the player must watch fewer than a hundred ads. */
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

/** A player who visits once a day. He always presses the start button, which opens the next chapter. */
export const casualPlayer: Habits = {
  name: 'casual',
  visitHours: [20],
  minutesPerVisit: 25,
  maxDefeatsPerLevel: 5,
  challengesPerVisit: 1,
  adsPerDay: 0,
};
