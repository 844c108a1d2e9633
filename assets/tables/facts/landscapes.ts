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
  dragonSkinIndexesInDaylight: readonly number[];
  /** Indexes of the dragon colours that stand out from the ground at night. */
  dragonSkinIndexesAtNight: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = dragonSkins.keys();

/**
 * Lighting and dragon colours of the landscapes, in the same order as in `assets/art/style/landscapes.ts`, which draws
 * them.
 */
const landscapeColors: readonly LandscapeColors[] = [
  {
    lightingColors: grassLightingColors,
    dragonSkinIndexesInDaylight: [red, purple, ice],
    dragonSkinIndexesAtNight: [red, gold, purple],
  },
  {
    lightingColors: grassLightingColors,
    dragonSkinIndexesInDaylight: [gold, red, purple],
    dragonSkinIndexesAtNight: [gold, red, purple],
  },
  {
    lightingColors: sandLightingColors,
    dragonSkinIndexesInDaylight: [ice, teal, purple],
    dragonSkinIndexesAtNight: [teal, gold, red],
  },
  {
    lightingColors: iceLightingColors,
    dragonSkinIndexesInDaylight: [purple, red, teal],
    dragonSkinIndexesAtNight: [red, gold, purple],
  },
  {
    lightingColors: sandLightingColors,
    dragonSkinIndexesInDaylight: [red, purple],
    dragonSkinIndexesAtNight: [red, gold, teal],
  },
  {
    lightingColors: grassLightingColors,
    dragonSkinIndexesInDaylight: [gold, purple, red],
    dragonSkinIndexesAtNight: [red, gold, purple],
  },
  {
    lightingColors: sandLightingColors,
    dragonSkinIndexesInDaylight: [teal, ice, purple],
    dragonSkinIndexesAtNight: [teal, gold, ice],
  },
  {
    lightingColors: sandLightingColors,
    dragonSkinIndexesInDaylight: [gold, teal, sand],
    dragonSkinIndexesAtNight: [gold, teal, red],
  },
  {
    lightingColors: grassLightingColors,
    dragonSkinIndexesInDaylight: [ice, purple, red],
    dragonSkinIndexesAtNight: [red, gold, purple],
  },
  {
    lightingColors: iceLightingColors,
    dragonSkinIndexesInDaylight: [purple, ice, teal],
    dragonSkinIndexesAtNight: [red, teal, gold],
  },
  {
    lightingColors: iceLightingColors,
    dragonSkinIndexesInDaylight: [sand, gold, red],
    dragonSkinIndexesAtNight: [teal, gold, red],
  },
];

export const groundImagePaths = landscapeColors.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandscapeIndex = (chapter: number): number => (chapter - 1) % landscapeColors.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / landscapeColors.length) % TIME_OF_DAY_COUNT;

export const getLightingColor = (chapter: number): string | undefined =>
  landscapeColors[getLandscapeIndex(chapter)].lightingColors[getTimeOfDay(chapter)];

/** Returns the colour index for a chapter's dragon. `dragon` is the index of the dragon in the chapter. */
export function getDragonSkinIndex(chapter: number, dragon: number): number {
  // The backend server expects the longest dragon to be teal.
  if (chapter === CHAPTER_WITH_LONGEST_DRAGON) return teal;
  const { dragonSkinIndexesInDaylight, dragonSkinIndexesAtNight } =
    landscapeColors[getLandscapeIndex(chapter)];
  const hour = getTimeOfDay(chapter);
  return hour === TimeOfDay.Night
    ? dragonSkinIndexesAtNight[dragon % dragonSkinIndexesAtNight.length]
    : dragonSkinIndexesInDaylight[(hour + dragon) % dragonSkinIndexesInDaylight.length];
}
