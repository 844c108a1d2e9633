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

const row = (lvid: number, equipment: number, lead: number): Played => ({
  lvid,
  equipment,
  won: won(lead),
  progress: Math.min(0.9, Math.max(0.1, 0.6 + 0.2 * lead)),
  minutes: 3,
});

const levels = Array.from({ length: 10 }, (_, i) => i + 1);
/** They grow with the player. */
const challenges = [10000, 10001, 10002, 100001, 100002, 100003, 100004, 100005, 100006];

export const played: Played[] = [
  ...chapterNumbers.flatMap((lvid) => levels.map((level) => row(lvid, level, level - levelAt(lvid)))),
  ...challenges.map((lvid) => row(lvid, 1, 0)),
];
