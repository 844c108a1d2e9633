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
type Light = Readonly<Record<TimeOfDay, string | undefined>>;

const createLight = (evening: string, night: string): Light => ({
  [TimeOfDay.Day]: undefined,
  [TimeOfDay.Evening]: evening,
  [TimeOfDay.Night]: night,
  [TimeOfDay.Dawn]: '#ffd2e2',
});
/** Light on grass. Its colours keep the grass from looking grey in the evening and at night. */
const grassLight = createLight('#ffe1a6', '#b2e0ff');
/** Light on sand and rock. Its colours keep the ground from looking grey in the evening and at night. */
const sandLight = createLight('#ffd2bc', '#bda6ff');
/** Light on ice and stone. Its colours keep the ground from looking grey in the evening and at night. */
const iceLight = createLight('#ffc6ee', '#9accff');

interface Land {
  light: Light;
  /** Indexes of the dragon colours that stand out from the ground by day, in the evening and at dawn. */
  dayDragonSkins: readonly number[];
  /** Indexes of the dragon colours that stand out from the ground at night. */
  nightDragonSkins: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = dragonSkins.keys();

/**
 * Lighting and dragon colours of the lands, in the same order as in `assets/art/style/lands.ts`, which draws the lands.
 */
const lands: readonly Land[] = [
  { light: grassLight, dayDragonSkins: [red, purple, ice], nightDragonSkins: [red, gold, purple] },
  { light: grassLight, dayDragonSkins: [gold, red, purple], nightDragonSkins: [gold, red, purple] },
  { light: sandLight, dayDragonSkins: [ice, teal, purple], nightDragonSkins: [teal, gold, red] },
  { light: iceLight, dayDragonSkins: [purple, red, teal], nightDragonSkins: [red, gold, purple] },
  { light: sandLight, dayDragonSkins: [red, purple], nightDragonSkins: [red, gold, teal] },
  { light: grassLight, dayDragonSkins: [gold, purple, red], nightDragonSkins: [red, gold, purple] },
  { light: sandLight, dayDragonSkins: [teal, ice, purple], nightDragonSkins: [teal, gold, ice] },
  { light: sandLight, dayDragonSkins: [gold, teal, sand], nightDragonSkins: [gold, teal, red] },
  { light: grassLight, dayDragonSkins: [ice, purple, red], nightDragonSkins: [red, gold, purple] },
  { light: iceLight, dayDragonSkins: [purple, ice, teal], nightDragonSkins: [red, teal, gold] },
  { light: iceLight, dayDragonSkins: [sand, gold, red], nightDragonSkins: [teal, gold, red] },
];

export const groundImagePaths = lands.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandIndex = (chapter: number): number => (chapter - 1) % lands.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / lands.length) % TIME_OF_DAY_COUNT;

export const getLightColor = (chapter: number): string | undefined =>
  lands[getLandIndex(chapter)].light[getTimeOfDay(chapter)];

/** Returns the colour index for a chapter's dragon. `dragon` is the index of the dragon in the chapter. */
export function getDragonSkinIndex(chapter: number, dragon: number): number {
  const { dayDragonSkins, nightDragonSkins } = lands[getLandIndex(chapter)];
  const hour = getTimeOfDay(chapter);
  return hour === TimeOfDay.Night
    ? nightDragonSkins[dragon % nightDragonSkins.length]
    : dayDragonSkins[(hour + dragon) % dayDragonSkins.length];
}
