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
type LightColors = Readonly<Record<TimeOfDay, string | undefined>>;

const createLightColors = (evening: string, night: string): LightColors => ({
  [TimeOfDay.Day]: undefined,
  [TimeOfDay.Evening]: evening,
  [TimeOfDay.Night]: night,
  [TimeOfDay.Dawn]: '#ffd2e2',
});
/** Light on grass. Its colours keep the grass from looking grey in the evening and at night. */
const grassLightColors = createLightColors('#ffe1a6', '#b2e0ff');
/** Light on sand and rock. Its colours keep the ground from looking grey in the evening and at night. */
const sandLightColors = createLightColors('#ffd2bc', '#bda6ff');
/** Light on ice and stone. Its colours keep the ground from looking grey in the evening and at night. */
const iceLightColors = createLightColors('#ffc6ee', '#9accff');

interface LandColors {
  lightColors: LightColors;
  /** Indexes of the dragon colours that stand out from the ground by day, in the evening and at dawn. */
  dayDragonSkins: readonly number[];
  /** Indexes of the dragon colours that stand out from the ground at night. */
  nightDragonSkins: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = dragonSkins.keys();

/**
 * Lighting and dragon colours of the lands, in the same order as in `assets/art/style/lands.ts`, which draws the lands.
 */
const landColors: readonly LandColors[] = [
  {
    lightColors: grassLightColors,
    dayDragonSkins: [red, purple, ice],
    nightDragonSkins: [red, gold, purple],
  },
  {
    lightColors: grassLightColors,
    dayDragonSkins: [gold, red, purple],
    nightDragonSkins: [gold, red, purple],
  },
  { lightColors: sandLightColors, dayDragonSkins: [ice, teal, purple], nightDragonSkins: [teal, gold, red] },
  { lightColors: iceLightColors, dayDragonSkins: [purple, red, teal], nightDragonSkins: [red, gold, purple] },
  { lightColors: sandLightColors, dayDragonSkins: [red, purple], nightDragonSkins: [red, gold, teal] },
  {
    lightColors: grassLightColors,
    dayDragonSkins: [gold, purple, red],
    nightDragonSkins: [red, gold, purple],
  },
  { lightColors: sandLightColors, dayDragonSkins: [teal, ice, purple], nightDragonSkins: [teal, gold, ice] },
  { lightColors: sandLightColors, dayDragonSkins: [gold, teal, sand], nightDragonSkins: [gold, teal, red] },
  {
    lightColors: grassLightColors,
    dayDragonSkins: [ice, purple, red],
    nightDragonSkins: [red, gold, purple],
  },
  { lightColors: iceLightColors, dayDragonSkins: [purple, ice, teal], nightDragonSkins: [red, teal, gold] },
  { lightColors: iceLightColors, dayDragonSkins: [sand, gold, red], nightDragonSkins: [teal, gold, red] },
];

export const groundImagePaths = landColors.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandIndex = (chapter: number): number => (chapter - 1) % landColors.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / landColors.length) % TIME_OF_DAY_COUNT;

export const getLightColor = (chapter: number): string | undefined =>
  landColors[getLandIndex(chapter)].lightColors[getTimeOfDay(chapter)];

/** Returns the colour index for a chapter's dragon. `dragon` is the index of the dragon in the chapter. */
export function getDragonSkinIndex(chapter: number, dragon: number): number {
  // The backend server expects the longest dragon to be teal.
  if (chapter === CHAPTER_WITH_LONGEST_DRAGON) return teal;
  const { dayDragonSkins, nightDragonSkins } = landColors[getLandIndex(chapter)];
  const hour = getTimeOfDay(chapter);
  return hour === TimeOfDay.Night
    ? nightDragonSkins[dragon % nightDragonSkins.length]
    : dayDragonSkins[(hour + dragon) % dayDragonSkins.length];
}
