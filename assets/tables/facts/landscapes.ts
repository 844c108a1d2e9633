import { CHAPTER_WITH_LONGEST_DRAGON } from './chapters';
import { dragonSkins } from './dragonSkins';

/** Times of day. The chapters go through all lands by day, then through all lands in the evening, and so on. */
export enum TimeOfDay {
  Day = 0,
  Evening = 1,
  Night = 2,
  Dawn = 3,
}
const TIME_OF_DAY_COUNT = 4;

/** Colour of the light on the ground at each time of day. By day, the ground keeps its original colours. */
type LightingColors = Readonly<Record<TimeOfDay, string | undefined>>;

const createLightingColors = (evening: string, night: string): LightingColors => ({
  [TimeOfDay.Day]: undefined,
  [TimeOfDay.Evening]: evening,
  [TimeOfDay.Night]: night,
  [TimeOfDay.Dawn]: '#ffd2e2',
});
/** Light on grass. Its colours keep the grass from looking grey in the evening and at night. */
const grassLightingColors = createLightingColors('#ffe1a6', '#b2e0ff');
/** Light on sand and rock. Its colours keep the ground from looking grey in the evening and at night. */
const sandLightingColors = createLightingColors('#ffd2bc', '#bda6ff');
/** Light on ice and stone. Its colours keep the ground from looking grey in the evening and at night. */
const iceLightingColors = createLightingColors('#ffc6ee', '#9accff');

interface LandscapeColors {
  lightingColors: LightingColors;
  /** Indexes of the dragon colours that stand out from the ground by day, in the evening and at dawn. */
  dayDragonSkinIndexes: readonly number[];
  /** Indexes of the dragon colours that stand out from the ground at night. */
  nightDragonSkinIndexes: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = dragonSkins.keys();

/**
 * Lighting and dragon colours of the lands, in the same order as in `assets/art/style/lands.ts`, which draws the lands.
 */
const colorsByLandscape: readonly LandscapeColors[] = [
  {
    lightingColors: grassLightingColors,
    dayDragonSkinIndexes: [red, purple, ice],
    nightDragonSkinIndexes: [red, gold, purple],
  },
  {
    lightingColors: grassLightingColors,
    dayDragonSkinIndexes: [gold, red, purple],
    nightDragonSkinIndexes: [gold, red, purple],
  },
  {
    lightingColors: sandLightingColors,
    dayDragonSkinIndexes: [ice, teal, purple],
    nightDragonSkinIndexes: [teal, gold, red],
  },
  {
    lightingColors: iceLightingColors,
    dayDragonSkinIndexes: [purple, red, teal],
    nightDragonSkinIndexes: [red, gold, purple],
  },
  {
    lightingColors: sandLightingColors,
    dayDragonSkinIndexes: [red, purple],
    nightDragonSkinIndexes: [red, gold, teal],
  },
  {
    lightingColors: grassLightingColors,
    dayDragonSkinIndexes: [gold, purple, red],
    nightDragonSkinIndexes: [red, gold, purple],
  },
  {
    lightingColors: sandLightingColors,
    dayDragonSkinIndexes: [teal, ice, purple],
    nightDragonSkinIndexes: [teal, gold, ice],
  },
  {
    lightingColors: sandLightingColors,
    dayDragonSkinIndexes: [gold, teal, sand],
    nightDragonSkinIndexes: [gold, teal, red],
  },
  {
    lightingColors: grassLightingColors,
    dayDragonSkinIndexes: [ice, purple, red],
    nightDragonSkinIndexes: [red, gold, purple],
  },
  {
    lightingColors: iceLightingColors,
    dayDragonSkinIndexes: [purple, ice, teal],
    nightDragonSkinIndexes: [red, teal, gold],
  },
  {
    lightingColors: iceLightingColors,
    dayDragonSkinIndexes: [sand, gold, red],
    nightDragonSkinIndexes: [teal, gold, red],
  },
];

export const groundImagePaths = colorsByLandscape.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandscapeIndex = (chapter: number): number => (chapter - 1) % colorsByLandscape.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / colorsByLandscape.length) % TIME_OF_DAY_COUNT;

export const getLightingColor = (chapter: number): string | undefined =>
  colorsByLandscape[getLandscapeIndex(chapter)].lightingColors[getTimeOfDay(chapter)];

/** Returns the colour index for a chapter's dragon. `dragon` is the index of the dragon in the chapter. */
export function getDragonSkinIndex(chapter: number, dragon: number): number {
  // The backend server expects the longest dragon to be teal.
  if (chapter === CHAPTER_WITH_LONGEST_DRAGON) return teal;
  const { dayDragonSkinIndexes, nightDragonSkinIndexes } = colorsByLandscape[getLandscapeIndex(chapter)];
  const hour = getTimeOfDay(chapter);
  return hour === TimeOfDay.Night
    ? nightDragonSkinIndexes[dragon % nightDragonSkinIndexes.length]
    : dayDragonSkinIndexes[(hour + dragon) % dayDragonSkinIndexes.length];
}
