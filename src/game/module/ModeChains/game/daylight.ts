/** So many chapters lead through all lands; then they come back to them at another time of the day. */
const LANDS = 11;
/** Levels of one chapter have numbers so far apart. */
const DIFFICULTY = 1000;

const NOON = '#ffffff';
const SUNSET = '#ffd2bc';
const GOLDEN = '#ffe1a6';
const AFTERGLOW = '#ffc6ee';
const MOON = '#9accff';
const FULL_MOON = '#b2e0ff';
const NIGHTFALL = '#bda6ff';
const DAWN = '#ffd2e2';

/** On green, on sand and rock, on ice and stone: light of the other colour would make them grey. */
const green = [NOON, GOLDEN, FULL_MOON, DAWN];
const warm = [NOON, SUNSET, NIGHTFALL, DAWN];
const cold = [NOON, AFTERGLOW, MOON, DAWN];

const lights = [green, green, warm, cold, warm, green, warm, warm, green, cold, cold];

/** The colour that a level's ground is seen in. */
export function daylightOf(lvid: number): string {
  const i = Math.max((lvid % DIFFICULTY) - 1, 0);
  const ofLand = lights[i % LANDS];
  return ofLand[Math.floor(i / LANDS) % ofLand.length];
}
