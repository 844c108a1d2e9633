import {
  createDownUpDownRoute,
  createMirroredRoutePair,
  createRescueRoutes,
  createSwingingRoute,
  createWindingRoute,
  createZigzagRoute,
  descentRoute,
  lengthenRouteStart,
  marathonRoute,
  type Route,
  spiralRoute,
} from './routes';

/**
 * `lv` of the divine dragon's waves. The chapters use the numbers before and after it. This number must not change,
 * because a setting from the server refers to it.
 */
export const DIVINE_DRAGON_LEVEL_ID = 60024;
/**
 * `lv` of the first challenge's waves. Higher numbers belong to the other challenges, and lower numbers are reserved
 * for further chapters.
 */
export const FIRST_CHALLENGE_LEVEL_ID = 60900;

/** Rare drops from dragons, in addition to cards and boosts. Each of them drops once or twice per fight. */
export type RareDrop = 'keg' | 'helper' | 'stand' | 'demons';

export interface Chapter {
  /** Paths of the chapter's dragons. There is one dragon for each path. */
  routes: Route[];
  /**
   * Number of segments of each dragon. It has to be at least 30, because the fight only starts to check how close a
   * dragon is after 30 segments have appeared.
   */
  dragonSegmentCount: number;
  /** Total number of chests with cards. They are distributed among all dragons. */
  cardChestCount: number;
  /** Whether the hero stands in the middle of the screen and turns instead of moving sideways. */
  isHeroCentered?: true;
  rareDrops?: RareDrop[];
  /** Speeds of the dragons in px/s (default: 110). If there are more dragons than speeds, the list repeats. */
  dragonSpeeds?: number[];
  /**
   * Fraction of its path that each dragon has already covered when the fight begins. Dragons with this setting never
   * retreat off the field, unless the player chooses a weapon at the start.
   */
  start?: number;
  /** Whether segments keep their positions, so that a destroyed segment leaves a gap. */
  destroyedSegmentsLeaveGaps?: true;
}

/** From this chapter on, the player chooses a weapon at the start. */
export const FIRST_CHAPTER_WITH_WEAPON_CHOICE = 26;

/** Positions of captured heroes, by chapter. In these chapters, the player loses if a dragon reaches the captive. */
export const CAPTIVE_POSITION_BY_CHAPTER: Partial<Record<number, [x: number, y: number]>> = {
  25: [455, 860],
  29: [0, 690],
};

const createColumnRoutes = (lines: number[], half: number, rows?: number): Route[] =>
  lines.map((line) => createWindingRoute([line], half, rows));

/** All chapters. Each chapter introduces something new, or combines elements that players already know. */
// biome-ignore format: one or two lines per chapter read like a table
export const chapters: Chapter[] = [
  // The first chapters introduce one element after another: aiming, moving across the field, two dragons at once, kegs,
  // turning, and dragons that change sides.
  { routes: [createWindingRoute([0, -250, 250], 150)], dragonSegmentCount: 62, cardChestCount: 5, start: 0.4 },
  // This dragon starts so close to the hero that every player sees the warning light. It is slow, so that players who
  // watch it for a few seconds first can still win.
  { routes: [createWindingRoute([-330, 330], 140)], dragonSpeeds: [43], dragonSegmentCount: 54, cardChestCount: 7, start: 0.72 },
  { routes: createColumnRoutes([-310, 310], 170), dragonSpeeds: [75], dragonSegmentCount: 44, cardChestCount: 7 },
  { routes: [createWindingRoute([300, 300, -300, -300, -300], 130, 15)], dragonSegmentCount: 48, cardChestCount: 5, rareDrops: ['keg'], start: 0.2 },
  { routes: [spiralRoute], isHeroCentered: true, dragonSpeeds: [95], dragonSegmentCount: 36, cardChestCount: 7 },
  { routes: createMirroredRoutePair(createWindingRoute([-310, 310], 150)), dragonSpeeds: [70], dragonSegmentCount: 42, cardChestCount: 7 },
  { routes: createColumnRoutes([-410, 0, 410], 80), dragonSpeeds: [65], dragonSegmentCount: 42, cardChestCount: 6 },
  { routes: [createWindingRoute([-400, -200, 0, 200, 400, 400], 90, 18)], dragonSegmentCount: 52, cardChestCount: 5, rareDrops: ['keg'] },
  { routes: createMirroredRoutePair(createWindingRoute([-200, -300, -420], 90)), dragonSpeeds: [90], dragonSegmentCount: 46, cardChestCount: 7 },

  // The next chapters introduce helpers, dragons with different speeds, attacks from two sides, the demons' chest, and
  // a dragon that climbs back up.
  { routes: createMirroredRoutePair(createWindingRoute([-340, -340, 340], 130)), dragonSegmentCount: 44, cardChestCount: 6, rareDrops: ['helper'] },
  { routes: createColumnRoutes([-330, 330], 150), dragonSpeeds: [80, 130], dragonSegmentCount: 46, cardChestCount: 7 },
  { routes: [createZigzagRoute(0, 9), createZigzagRoute(180, 9)], isHeroCentered: true, dragonSegmentCount: 44, cardChestCount: 7 },
  { routes: createMirroredRoutePair(createWindingRoute([-420, -300, -200], 90)), dragonSpeeds: [80], dragonSegmentCount: 46, cardChestCount: 6, rareDrops: ['demons'] },
  { routes: [createDownUpDownRoute(-320, 150)], dragonSegmentCount: 56, cardChestCount: 7, rareDrops: ['keg'] },
  { routes: [...createMirroredRoutePair(createWindingRoute([-400, 400, -400], 100)), lengthenRouteStart(1500, createWindingRoute([0], 90))], dragonSegmentCount: 40, cardChestCount: 7 },
  { routes: [createSwingingRoute(180, 5), createSwingingRoute(0, 5)], isHeroCentered: true, dragonSegmentCount: 46, cardChestCount: 7, rareDrops: ['helper'] },
  // This chapter has walls between the paths of the dragons.
  { routes: createColumnRoutes([-400, 400], 120), dragonSpeeds: [85], dragonSegmentCount: 48, cardChestCount: 7 },
  { routes: createColumnRoutes([-450, -150, 150, 450], 60), dragonSpeeds: [65], dragonSegmentCount: 40, cardChestCount: 7, rareDrops: ['stand'] },

  { routes: [spiralRoute], isHeroCentered: true, destroyedSegmentsLeaveGaps: true, dragonSegmentCount: 56, cardChestCount: 7 },
  { routes: createMirroredRoutePair(createDownUpDownRoute(-330, 130)), dragonSegmentCount: 46, cardChestCount: 7, rareDrops: ['keg'] },
  { routes: createColumnRoutes([-400, 0, 400], 100), dragonSpeeds: [65, 100, 65], dragonSegmentCount: 42, cardChestCount: 7 },
  { routes: [createWindingRoute([420, -420, 420, -420], 90, 18)], dragonSegmentCount: 60, cardChestCount: 7, rareDrops: ['demons'] },
  { routes: [...createMirroredRoutePair(createWindingRoute([-420, -200], 90)), lengthenRouteStart(1500, createWindingRoute([0, 300], 90))], dragonSpeeds: [75], dragonSegmentCount: 42, cardChestCount: 7, rareDrops: ['stand'] },
  { routes: [createZigzagRoute(90, 16), createZigzagRoute(210, 12), createZigzagRoute(330, 12)], isHeroCentered: true, dragonSegmentCount: 42, cardChestCount: 7 },
  { routes: createRescueRoutes([455, 860], [-330, -470], 60), dragonSegmentCount: 46, cardChestCount: 8 },

  // From here on, the player chooses a weapon at the start of the chapter.
  { routes: [createWindingRoute([-300, 300, -300], 170)], dragonSegmentCount: 60, cardChestCount: 7, rareDrops: ['helper'] },
  { routes: [...createMirroredRoutePair(createWindingRoute([-420, -420, -150], 90)), lengthenRouteStart(1800, descentRoute)], dragonSpeeds: [75, 75, 110], dragonSegmentCount: 42, cardChestCount: 7, rareDrops: ['keg'] },
  { routes: createMirroredRoutePair(createWindingRoute([-420, -420, -170, -170], 80, 16)), dragonSegmentCount: 46, cardChestCount: 7, rareDrops: ['demons'] },
  { routes: createRescueRoutes([0, 690], [-420, 420], 100), dragonSegmentCount: 46, cardChestCount: 7 },
  { routes: createColumnRoutes([-450, -150, 150, 450], 60), dragonSpeeds: [75, 55, 55, 75], dragonSegmentCount: 40, cardChestCount: 7, rareDrops: ['keg'] },
  { routes: createMirroredRoutePair(createWindingRoute([-420, 420, -420, 420], 80, 18)), dragonSegmentCount: 48, cardChestCount: 7, rareDrops: ['stand'] },
  { routes: [...createMirroredRoutePair(createWindingRoute([-450], 60)), ...createMirroredRoutePair(lengthenRouteStart(1600, createWindingRoute([-160], 60)))], dragonSpeeds: [60, 60, 85, 85], dragonSegmentCount: 40, cardChestCount: 7 },
  { routes: [marathonRoute], start: 0.1, dragonSegmentCount: 70, cardChestCount: 5 },
  { routes: createColumnRoutes([-480, -240, 0, 240, 480], 50), dragonSpeeds: [55], dragonSegmentCount: 38, cardChestCount: 6, rareDrops: ['helper', 'keg'] },
  { routes: [createDownUpDownRoute(-330, 130), lengthenRouteStart(900, createDownUpDownRoute(330, 130))], dragonSpeeds: [80, 110], start: 0.13, dragonSegmentCount: 48, cardChestCount: 7, rareDrops: ['stand'] },
  { routes: [...createMirroredRoutePair(createWindingRoute([-460, -460, -200], 80)), ...createMirroredRoutePair(lengthenRouteStart(1500, createWindingRoute([-200, -200, -460], 80))), lengthenRouteStart(3000, descentRoute)], dragonSpeeds: [65, 65, 65, 65, 100], start: 0.3, dragonSegmentCount: 38, cardChestCount: 6, rareDrops: ['helper', 'demons', 'keg'] },
];

export const CHAPTER_COUNT = chapters.length;
export const chapterNumbers = chapters.map((_, i) => i + 1);

/**
 * The chapter with the longest dragon. Its waves use the `lv` number that would belong to the first chapter, and vice
 * versa.
 */
export const CHAPTER_WITH_LONGEST_DRAGON = 33;

/**
 * Returns whether `toughness.json` contains a hit point multiplier for a level's dragons. The longest dragon doesn't
 * need one, because the hit points of its segments are listed one by one.
 */
export const needsDragonToughnessFactor = (lvid: number): boolean =>
  lvid >= 1 && lvid <= CHAPTER_COUNT && lvid !== CHAPTER_WITH_LONGEST_DRAGON;

export const getDragonLevelId = (chapter: number): number => {
  if (chapter === CHAPTER_WITH_LONGEST_DRAGON) return 60000;
  const level = 59999 + (chapter === 1 ? CHAPTER_WITH_LONGEST_DRAGON : chapter);
  return level < DIVINE_DRAGON_LEVEL_ID ? level : level + 1;
};
