import { equipment, shotPicture } from '../../../tables/facts/equipment';
import {
  fill,
  gradient,
  outline,
  type PictureOptions,
  picture,
  place,
  toon,
  withPen,
} from '../../style/draw';
import { bow, orb, tracer, wake, whirl } from '../../style/flight';
import { type Hue, hues, strengthHues } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';
import { arrow, blade, cartridge, guard, handle, pommel, weapons } from '../../style/weapons';

/** Ice in three spikes: blue, or it would be lost on snow and sand. */
const shard = (): string => {
  const spike = (scale: number, hue: Hue): string =>
    place(0, 0, scale, () =>
      toon(polygon('0,-44 13,-10 7,28 0,38 -7,28 -13,-10', 2), hue, {
        shade: 0,
        rim: 0,
        inside: fill(polygon('0,-46 -15,-10 -7,30 0,40'), '#ffffff', 0.9),
      }),
    );
  return (
    `<g transform="translate(-13 16) rotate(-16)">${spike(0.55, hues.blue)}</g>` +
    `<g transform="translate(13 16) rotate(16)">${spike(0.55, hues.blue)}</g>` +
    spike(1, hues.blue)
  );
};

/** It burns: sparks around the end of a fuse. */
const fuse = (air: Hue, x: number, y: number): string =>
  place(x, y, 1, () => fill(star(0, 0, 17, 7, 7), air.base) + fill(star(0, 0, 11, 5, 7), air.light));

/** A blade of light without a hilt: what a swift cut leaves behind. */
const crescent = (): string =>
  gradient(
    blob('-86,34! -64,-14 0,-40 64,-14 86,34! 48,8 0,-6 -48,8', 0.34),
    [0, -40, 0, 34],
    [
      [0, '#ffffff', 1],
      [0.45, hues.ice.light, 0.95],
      [1, hues.blue.base, 0.25],
    ],
  );

/** As long as a dragon is short, and it shines. */
const greatSword = (air: Hue): string =>
  place(
    0,
    0,
    2.3,
    () =>
      fill(polygon('0,-95 31,-50 32,58 -32,58 -31,-50', 4), air.base, 0.75) +
      fill(polygon('0,-95 26,-50 27,50 0,62 -27,50 -26,-50', 4), '#ffffff', 0.9) +
      handle(56, 82) +
      pommel(86, hues.red) +
      blade(40, -94, 56, hues.ice) +
      outline('M0 -44L0 36', air.base, 6) +
      guard(56, 64),
  );

/** Light around a white core. */
const ray = (air: Hue): string =>
  fill(box(-33, -60, 66, 120, 33), air.base, 0.35) +
  fill(box(-22, -57, 44, 114, 22), air.base, 0.75) +
  fill(box(-10, -54, 20, 108, 10), '#ffffff');

interface Flight {
  size: readonly [width: number, height: number];
  /** What burns around it. */
  air: Hue;
  art(air: Hue): string;
  border?: PictureOptions['border'];
}
const flies = (width: number, height: number, air: Hue, art: Flight['art']): Flight => ({
  size: [width, height],
  air,
  art,
});
const spins = (id: number, width: number, air: Hue, arms: number, scale: number): Flight =>
  flies(width, width, air, (hue) => whirl(hue, width / 2 - 3, arms) + place(0, 0, scale, weapons[id]!.art));

/** By piece of equipment, pointing up. */
const flights: Record<number, Flight> = {
  1000: flies(70, 200, hues.steel, (air) =>
    place(0, -24, 1.3, () => wake(air, 44, -50, 92) + weapons[1000].art()),
  ),
  1001: flies(
    130,
    210,
    hues.red,
    (air) => wake(air, 100, -70, 100) + bow(hues.yellow, 60, -64) + place(0, -24, 1.15, weapons[1001].art),
  ),
  1002: spins(1002, 120, hues.purple, 4, 0.9),
  1003: spins(1003, 130, hues.orange, 2, 1.1),
  1004: flies(73, 252, hues.orange, (air) => wake(air, 50, -73, 123) + place(0, -20, 1.6, arrow)),
  1005: flies(90, 224, hues.ice, (air) => wake(air, 64, -42, 109) + place(0, -31, 1.4, shard)),
  1006: flies(56, 210, hues.orange, () => place(0, 0, 1.4, () => tracer(hues.yellow, 1))),
  1007: spins(1007, 150, hues.red, 2, 1.15),
  1008: spins(1008, 130, hues.orange, 3, 0.95),
  1009: spins(1009, 130, hues.blue, 3, 0.95),
  1010: flies(
    90,
    420,
    hues.red,
    (air) => wake(air, 64, -196, 206) + bow(air, 40, -190) + place(0, -150, 1.7, () => cartridge(hues.red)),
  ),
  1011: flies(
    130,
    130,
    hues.red,
    (air) => whirl(air, 62, 3) + fuse(air, 27, -40) + place(0, 0, 0.9, weapons[1011].art),
  ),
  // It stretches between its round ends.
  1012: { ...flies(70, 120, hues.red, ray), border: { left: 34, right: 34, top: 36, bottom: 36 } },
  1013: flies(160, 440, hues.teal, greatSword),
  1014: flies(90, 200, hues.teal, (air) => wake(air, 56, -84, 96) + place(0, -30, 1.1, weapons[1014].art)),
  1015: flies(
    110,
    84,
    hues.red,
    (air) => fill(ellipse(0, 14, 52, 26), air.base, 0.45) + place(0, 0, 0.85, weapons[1015].art),
  ),
  1016: flies(78, 182, hues.pink, (air) => place(0, 0, 1.4, () => orb(air))),
  1017: flies(180, 90, hues.ice, crescent),
  1018: spins(1018, 130, hues.yellow, 4, 0.95),
  1019: flies(80, 230, hues.orange, (air) => wake(air, 56, -90, 112) + place(0, -20, 1.7, weapons[1019].art)),
};

/** So much larger are a merged weapon's shots at each level, and the air burns in its colour. */
const LARGER = 0.06;

const pictures: Record<string, string> = {};
for (const piece of equipment) {
  const flight = flights[piece.id];
  if (!flight) throw new Error(`Equipment ${piece.id} has no shot here`);
  const { size, air, art, border } = flight;
  [air, ...strengthHues].forEach((hue, i) => {
    // A ray is as wide as its node.
    const scale = border ? 1 : 1 + LARGER * i;
    const [width, height] = size.map((side) => Math.round(side * scale)) as [number, number];
    pictures[shotPicture(piece, i + 1)] ??= picture(
      width,
      height,
      withPen(3, () => place(width / 2, height / 2, scale, () => art(hue))),
      { border, scale: 1 / scale },
    );
  });
}

/** The shots of equipment, pointing up. */
export default pictures;
