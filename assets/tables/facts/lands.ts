import { liveries } from './liveries';

/** Times of day. The chapters go through all lands by day, then through all lands in the evening, and so on. */
export enum TimeOfDay {
  Day = 0,
  Evening = 1,
  Night = 2,
  Dawn = 3,
}
const TIMES_OF_DAY = 4;

/** Colour of the light on the ground at each time of day. By day, the ground keeps its original colours. */
type Light = Readonly<Record<TimeOfDay, string | undefined>>;

const createLight = (evening: string, night: string): Light => ({
  [TimeOfDay.Day]: undefined,
  [TimeOfDay.Evening]: evening,
  [TimeOfDay.Night]: night,
  [TimeOfDay.Dawn]: '#ffd2e2',
});
/** Light for grass, which would look grey in any other light. */
const greenLight = createLight('#ffe1a6', '#b2e0ff');
/** Light for sand and rock, which would look grey in any other light. */
const warmLight = createLight('#ffd2bc', '#bda6ff');
/** Light for ice and stone, which would look grey in any other light. */
const coldLight = createLight('#ffc6ee', '#9accff');

interface Land {
  light: Light;
  /** Indexes of the dragon colours that stand out from the ground, except at night. */
  day: readonly number[];
  /** Indexes of the dragon colours that stand out from the ground at night. */
  night: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = liveries.keys();

/**
 * Lighting and dragon colours of the lands. The lands have the same order as in `assets/art/style/lands.ts`, which
 * draws them.
 */
const lands: readonly Land[] = [
  { light: greenLight, day: [red, purple, ice], night: [red, gold, purple] },
  { light: greenLight, day: [gold, red, purple], night: [gold, red, purple] },
  { light: warmLight, day: [ice, teal, purple], night: [teal, gold, red] },
  { light: coldLight, day: [purple, red, teal], night: [red, gold, purple] },
  { light: warmLight, day: [red, purple], night: [red, gold, teal] },
  { light: greenLight, day: [gold, purple, red], night: [red, gold, purple] },
  { light: warmLight, day: [teal, ice, purple], night: [teal, gold, ice] },
  { light: warmLight, day: [gold, teal, sand], night: [gold, teal, red] },
  { light: greenLight, day: [ice, purple, red], night: [red, gold, purple] },
  { light: coldLight, day: [purple, ice, teal], night: [red, teal, gold] },
  { light: coldLight, day: [sand, gold, red], night: [teal, gold, red] },
];

export const groundImages = lands.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandIndex = (chapter: number): number => (chapter - 1) % lands.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / lands.length) % TIMES_OF_DAY;

export const getLightColor = (chapter: number): string | undefined =>
  lands[getLandIndex(chapter)].light[getTimeOfDay(chapter)];

/** Returns the index of the colours for a chapter's dragon. `dragon` is the index of the dragon in the chapter. */
export function getLiveryIndex(chapter: number, dragon: number): number {
  const { day, night } = lands[getLandIndex(chapter)];
  const hour = getTimeOfDay(chapter);
  return hour === TimeOfDay.Night ? night[dragon % night.length] : day[(hour + dragon) % day.length];
}
