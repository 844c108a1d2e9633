import { type Landscape, landscapes } from '../../art/style/landscapes';
import { CHAPTER_WITH_LONGEST_DRAGON } from './chapters';
import type { DragonSkinColorName } from './dragonSkins';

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
/** Light on each kind of ground. These colours keep the ground from looking grey in the evening and at night. */
const lightingColors: Readonly<Record<Landscape['lighting'], LightingColors>> = {
  grass: createLightingColors('#ffe1a6', '#b2e0ff'),
  sand: createLightingColors('#ffd2bc', '#bda6ff'),
  ice: createLightingColors('#ffc6ee', '#9accff'),
};

export const groundImagePaths = landscapes.map((_, i) => `img/map/ground0${i + 1}`);

/** Returns the index of a chapter's land. */
export const getLandscapeIndex = (chapter: number): number => (chapter - 1) % landscapes.length;

export const getTimeOfDay = (chapter: number): TimeOfDay =>
  Math.floor((chapter - 1) / landscapes.length) % TIME_OF_DAY_COUNT;

export const getLightingColor = (chapter: number): string | undefined =>
  lightingColors[landscapes[getLandscapeIndex(chapter)].lighting][getTimeOfDay(chapter)];

/** Returns the name of a dragon's colours. `dragon` is the index of the dragon in the chapter. */
export function getDragonColorName(chapter: number, dragon: number): DragonSkinColorName {
  // The backend server expects the longest dragon to be teal.
  if (chapter === CHAPTER_WITH_LONGEST_DRAGON) return 'teal';
  const { dragonsInDaylight, dragonsAtNight } = landscapes[getLandscapeIndex(chapter)];
  const timeOfDay = getTimeOfDay(chapter);
  return timeOfDay === TimeOfDay.Night
    ? dragonsAtNight[dragon % dragonsAtNight.length]
    : dragonsInDaylight[(timeOfDay + dragon) % dragonsInDaylight.length];
}
