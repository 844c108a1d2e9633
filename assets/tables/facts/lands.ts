import { liveries } from './liveries';

/** The chapters lead through all lands at one time of the day after the other. */
export enum Hour {
  Day = 0,
  Evening = 1,
  Night = 2,
  Dawn = 3,
}
const HOURS = 4;

/** Colours in which a ground is seen; by day it is as it was drawn. */
type Light = Readonly<Record<Hour, string | undefined>>;

const light = (evening: string, night: string): Light => ({
  [Hour.Day]: undefined,
  [Hour.Evening]: evening,
  [Hour.Night]: night,
  [Hour.Dawn]: '#ffd2e2',
});
/** For green grounds, for sand and rock, and for ice and stone: other light would turn them grey. */
const green = light('#ffe1a6', '#b2e0ff');
const warm = light('#ffd2bc', '#bda6ff');
const cold = light('#ffc6ee', '#9accff');

interface Land {
  light: Light;
  /** The liveries that stand out from its ground, by their places; at night others do. */
  day: readonly number[];
  night: readonly number[];
}

const [teal, red, ice, purple, sand, gold] = liveries.keys();

/** `assets/art/style/lands.ts` draws them, in the same order. */
const lands: readonly Land[] = [
  { light: green, day: [red, purple, ice], night: [red, gold, purple] },
  { light: green, day: [gold, red, purple], night: [gold, red, purple] },
  { light: warm, day: [ice, teal, purple], night: [teal, gold, red] },
  { light: cold, day: [purple, red, teal], night: [red, gold, purple] },
  { light: warm, day: [red, purple], night: [red, gold, teal] },
  { light: green, day: [gold, purple, red], night: [red, gold, purple] },
  { light: warm, day: [teal, ice, purple], night: [teal, gold, ice] },
  { light: warm, day: [gold, teal, sand], night: [gold, teal, red] },
  { light: green, day: [ice, purple, red], night: [red, gold, purple] },
  { light: cold, day: [purple, ice, teal], night: [red, teal, gold] },
  { light: cold, day: [sand, gold, red], night: [teal, gold, red] },
];

export const grounds = lands.map((_, i) => `img/map/ground0${i + 1}`);

/** Place of a chapter's land among all of them. */
export const landOf = (chapter: number): number => (chapter - 1) % lands.length;

export const hourOf = (chapter: number): Hour => Math.floor((chapter - 1) / lands.length) % HOURS;

export const lightOf = (chapter: number): string | undefined => lands[landOf(chapter)].light[hourOf(chapter)];

/** Place of the livery in which a chapter's n-th dragon comes, counted from 0. */
export function liveryOf(chapter: number, dragon: number): number {
  const { day, night } = lands[landOf(chapter)];
  const hour = hourOf(chapter);
  return hour === Hour.Night ? night[dragon % night.length] : day[(hour + dragon) % day.length];
}
