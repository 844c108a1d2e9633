/** How somebody plays. Nobody here ever pays. */
export interface Habits {
  name: string;
  /** Hours at which he opens the game, each day. */
  visits: number[];
  /** How long he stays. */
  minutes: number;
  /** Fights of the challenges in a visit. */
  challenges: number;
  /** Videos a day: over a month far fewer than a hundred. */
  videos: number;
}

export const diligent: Habits = {
  name: 'diligent',
  visits: [8, 13, 18, 22],
  minutes: 30,
  challenges: 2,
  videos: 3,
};

export const casual: Habits = { name: 'casual', visits: [20], minutes: 25, challenges: 1, videos: 0 };
