import { chapterNumbers } from '../../assets/tables/facts/chapters';
import { levelAt } from './strength';

/** How fights of a level went for players whose fitted equipment had this mean level. */
export interface Played {
  lvid: number;
  equipment: number;
  /** Share of the fights that were won. */
  won: number;
  /** Mean progress of the others, from 0 to 1. */
  progress: number;
  /** Mean length of a fight. */
  minutes: number;
}

/** Stand-in until fights are played: two in three are won by a player as strong as the chapter expects him to be. */
const won = (lead: number): number => 1 / (1 + Math.exp(-0.7 - 2 * lead));

export const played: Played[] = chapterNumbers.flatMap((lvid) =>
  Array.from({ length: 10 }, (_, i) => {
    const lead = i + 1 - levelAt(lvid);
    return {
      lvid,
      equipment: i + 1,
      won: won(lead),
      progress: Math.min(0.9, Math.max(0.1, 0.6 + 0.2 * lead)),
      minutes: 3,
    };
  }),
);
