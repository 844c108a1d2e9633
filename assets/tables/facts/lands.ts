import { liveries } from './liveries';

/** Times of day. The chapters go through all lands by day, then through all lands in the evening, and so on. */
export enum TimeOfDay {
  Day = 0,
  Evening = 1,
  Night = 2,
  Dawn = 3,
}
const TIME_OF_DAY_COUNT = 4;

/** Colour of the light on the ground at each time of day. By day, the ground keeps its original colours. */
type Light = Readonly<Record<TimeOfDay, string | undefined>>;

const createLightColors = (evening: string, night: string): Light => ({
  [TimeOfDay.Day]: undefined,
  [TimeOfDay.Evening]: evening,
  [TimeOfDay.Night]: night,
  [TimeOfDay.Dawn]: '#ffd2e2',
});
/** Light for grass, which would look grey in any other light. */
const grassLight = createLightColors('#ffe1a6', '#b2e0ff');
/** Light for sand and rock, which would look grey in any other light. */
const sandLight = createLightColors('#ffd2bc', '#bda6ff');
/** Light for ice and stone, which would look grey in any other light. */
const iceLight = createLightColors('#ffc6ee', '#9accff');

interface Land {
  light: Light;
  /** Indexes of the dragon colours that stand out from the ground, except at night. */
  dayLiveryIndexes: readonly number[];
  /** Indexes of the dragon colours that stand out from the ground at night. */
  nightLiveryIndexes: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = liveries.keys();

/**
 * Lighting and dragon colours of the lands. The lands have the same order as in `assets/art/style/lands.ts`, which
 * draws them.
 */
const lands: readonly Land[] = [
  { light: grassLight, dayLiveryIndexes: [red, purple, ice], nightLiveryIndexes: [red, gold, purple] },
  { light: grassLight, dayLiveryIndexes: [gold, red, purple], nightLiveryIndexes: [gold, red, purple] },
  { light: sandLight, dayLiveryIndexes: [ice, teal, purple], nightLiveryIndexes: [teal, gold, red] },
  { light: iceLight, dayLiveryIndexes: [purple, red, teal], nightLiveryIndexes: [red, gold, purple] },
  { light: sandLight, dayLiveryIndexes: [red, purple], nightLiveryIndexes: [red, gold, teal] },
  { light: grassLight, dayLiveryIndexes: [gold, purple, red], nightLiveryIndexes: [red, gold, purple] },
  { light: sandLight, dayLiveryIndexes: [teal, ice, purple], nightLiveryIndexes: [teal, gold, ice] },
  { light: sandLight, dayLiveryIndexes: [gold, teal, sand], nightLiveryIndexes: [gold, teal, red] },
  { light: grassLight, dayLiveryIndexes: [ice, purple, red], nightLiveryIndexes: [red, gold, purple] },
  { light: iceLight, dayLiveryIndexes: [purple, ice, teal], nightLiveryIndexes: [red, teal, gold] },
  { light: iceLight, dayLiveryIndexes: [sand, gold, red], nightLiveryIndexes: [teal, gold, red] },
];

export const groundImagePaths = lands.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandIndex = (chapter: number): number => (chapter - 1) % lands.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / lands.length) % TIME_OF_DAY_COUNT;

export const getLightColor = (chapter: number): string | undefined =>
  lands[getLandIndex(chapter)].light[getTimeOfDay(chapter)];

/** Returns the index of the colours for a chapter's dragon. `dragon` is the index of the dragon in the chapter. */
export function getLiveryIndex(chapter: number, dragon: number): number {
  const { dayLiveryIndexes, nightLiveryIndexes } = lands[getLandIndex(chapter)];
  const hour = getTimeOfDay(chapter);
  return hour === TimeOfDay.Night
    ? nightLiveryIndexes[dragon % nightLiveryIndexes.length]
    : dayLiveryIndexes[(hour + dragon) % dayLiveryIndexes.length];
}
