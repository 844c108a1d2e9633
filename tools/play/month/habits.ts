/** How somebody plays. Nobody here ever pays. */
export interface Habits {
  name: string;
  /** Hours at which he opens the game, each day. */
  visits: number[];
  /** How long he stays. */
  minutes: number;
  /** After so many defeats he leaves a level alone until his next visit. */
  patience: number;
  /** Fights of the challenges in a visit. */
  challenges: number;
  /** Videos a day: over a month far fewer than a hundred. */
  videos: number;
}

export const diligent: Habits = {
  name: 'diligent',
  visits: [8, 13, 18, 22],
  minutes: 30,
  patience: 3,
  challenges: 2,
  videos: 3,
};

/** Presses the start button, which leads to the next chapter. */
export const casual: Habits = {
  name: 'casual',
  visits: [20],
  minutes: 25,
  patience: 5,
  challenges: 1,
  videos: 0,
};
