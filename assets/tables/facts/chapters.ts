import {
  descent,
  later,
  marathon,
  pair,
  type Route,
  rescue,
  returning,
  swing,
  wedge,
  whirl,
  winding,
} from './routes';

/** Waves of the divine dragon, in the middle of the chapters' numbers: a remote switch names it. */
export const DIVINE_DRAGON = 60024;
/** Waves of the first challenge; the others follow. Those of further chapters have room before it. */
export const FIRST_CHALLENGE = 60900;

/** What sections leave behind beside cards and boosts, once or twice a fight. */
export type Gift = 'keg' | 'helper' | 'stand' | 'demons';

export interface Chapter {
  /** One dragon each. */
  routes: Route[];
  /** Of each dragon: at least 30, or it is never looked at. */
  sections: number;
  /** Chests of cards, on all of them together. */
  choices: number;
  /** The hero stands in the middle, and turns. */
  isRound?: true;
  gifts?: Gift[];
  /** Of each dragon in turn. */
  speeds?: number[];
  /** Share of its route at which a dragon stands when the fight begins: from then on it holds the field. */
  start?: number;
  /** Sections keep their places: a dead one leaves a gap. */
  isCircling?: true;
}

/** From this chapter on the player chooses a weapon at the start. */
export const FIRST_WEAPON_PICK = 26;

/** A captive whom the dragons are after. */
export const CAPTIVES: Partial<Record<number, [x: number, y: number]>> = { 25: [455, 860], 29: [0, 690] };

const columns = (lines: number[], half: number, rows?: number): Route[] =>
  lines.map((line) => winding([line], half, rows));

/** Each brings something new, or mixes what is known by now. */
// biome-ignore format: a line or two a chapter read as a table
export const chapters: Chapter[] = [
  // One after the other: aiming, moving across, two at once, kegs, turning, dragons that change sides.
  { routes: [winding([0, -250, 250], 150)], sections: 62, choices: 5, start: 0.4 },
  { routes: [winding([-330, 330], 140)], speeds: [65], sections: 54, choices: 7, start: 0.66 },
  { routes: columns([-310, 310], 170), speeds: [75], sections: 44, choices: 7 },
  { routes: [winding([300, 300, -300, -300, -300], 130, 15)], sections: 48, choices: 5, gifts: ['keg'], start: 0.2 },
  { routes: [whirl], isRound: true, speeds: [95], sections: 36, choices: 7 },
  { routes: pair(winding([-310, 310], 150)), speeds: [70], sections: 42, choices: 7 },
  { routes: columns([-410, 0, 410], 80), speeds: [65], sections: 42, choices: 6 },
  { routes: [winding([-400, -200, 0, 200, 400, 400], 90, 18)], sections: 52, choices: 5, gifts: ['keg'] },
  { routes: pair(winding([-200, -300, -420], 90)), speeds: [90], sections: 46, choices: 7 },

  // Helpers, a slow dragon and a quick one, two sides to turn to, the demons' chest, a way back up.
  { routes: pair(winding([-340, -340, 340], 130)), sections: 44, choices: 6, gifts: ['helper'] },
  { routes: columns([-330, 330], 150), speeds: [80, 130], sections: 46, choices: 7 },
  { routes: [wedge(0, 9), wedge(180, 9)], isRound: true, sections: 44, choices: 7 },
  { routes: pair(winding([-420, -300, -200], 90)), speeds: [80], sections: 46, choices: 6, gifts: ['demons'] },
  { routes: [returning(-320, 150)], sections: 56, choices: 7, gifts: ['keg'] },
  { routes: [...pair(winding([-400, 400, -400], 100)), later(1500, winding([0], 90))], sections: 40, choices: 7 },
  { routes: [swing(180, 5), swing(0, 5)], isRound: true, sections: 46, choices: 7, gifts: ['helper'] },
  // Walls between the ways.
  { routes: columns([-400, 400], 120), speeds: [85], sections: 48, choices: 7 },
  { routes: columns([-450, -150, 150, 450], 60), speeds: [65], sections: 40, choices: 7, gifts: ['stand'] },

  { routes: [whirl], isRound: true, isCircling: true, sections: 56, choices: 7 },
  { routes: pair(returning(-330, 130)), sections: 46, choices: 7, gifts: ['keg'] },
  { routes: columns([-400, 0, 400], 100), speeds: [65, 100, 65], sections: 42, choices: 7 },
  { routes: [winding([420, -420, 420, -420], 90, 18)], sections: 60, choices: 7, gifts: ['demons'] },
  { routes: [...pair(winding([-420, -200], 90)), later(1500, winding([0, 300], 90))], speeds: [75], sections: 42, choices: 7, gifts: ['stand'] },
  { routes: [wedge(90, 16), wedge(210, 12), wedge(330, 12)], isRound: true, sections: 42, choices: 7 },
  { routes: rescue([455, 860], [-330, -470], 60), sections: 46, choices: 8 },

  // The player chooses his first weapon.
  { routes: [winding([-300, 300, -300], 170)], sections: 60, choices: 7, gifts: ['helper'] },
  { routes: [...pair(winding([-420, -420, -150], 90)), later(1800, descent)], speeds: [75, 75, 110], sections: 42, choices: 7, gifts: ['keg'] },
  { routes: pair(winding([-420, -420, -170, -170], 80, 16)), sections: 46, choices: 7, gifts: ['demons'] },
  { routes: rescue([0, 690], [-420, 420], 100), sections: 46, choices: 7 },
  { routes: columns([-450, -150, 150, 450], 60), speeds: [75, 55, 55, 75], sections: 40, choices: 7, gifts: ['keg'] },
  { routes: pair(winding([-420, 420, -420, 420], 80, 18)), sections: 48, choices: 7, gifts: ['stand'] },
  { routes: [...pair(winding([-450], 60)), ...pair(later(1600, winding([-160], 60)))], speeds: [60, 60, 85, 85], sections: 40, choices: 7 },
  { routes: [marathon], start: 0.1, sections: 70, choices: 5 },
  { routes: columns([-480, -240, 0, 240, 480], 50), speeds: [55], sections: 38, choices: 6, gifts: ['helper', 'keg'] },
  { routes: [returning(-330, 130), later(900, returning(330, 130))], speeds: [80, 110], start: 0.13, sections: 48, choices: 7, gifts: ['stand'] },
  { routes: [...pair(winding([-460, -460, -200], 80)), ...pair(later(1500, winding([-200, -200, -460], 80))), later(3000, descent)], speeds: [65, 65, 65, 65, 100], start: 0.3, sections: 38, choices: 6, gifts: ['helper', 'demons', 'keg'] },
];

export const CHAPTERS = chapters.length;
export const chapterNumbers = chapters.map((_, i) => i + 1);

/** The chapter of the longest dragon: its waves and those of the first chapter have changed places. */
export const LONGEST = 33;

/** `toughness.json` says how many hit points its dragons have; those of the longest are fixed. */
export const isWeighed = (lvid: number): boolean => lvid >= 1 && lvid <= CHAPTERS && lvid !== LONGEST;

export const dragonLevelOf = (chapter: number): number => {
  if (chapter === LONGEST) return 60000;
  const level = 59999 + (chapter === 1 ? LONGEST : chapter);
  return level < DIVINE_DRAGON ? level : level + 1;
};
