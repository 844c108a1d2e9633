import { fill, glow, outline, picture, place, toon, withPen } from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';
import { arrow, blade, guard, handle, pommel, weapons } from '../../style/weapons';

const WIDTH = 40;
const HEIGHT = 90;

const dagger = (steel: Hue, hilt: Hue): string =>
  handle(16, 34, hilt) + pommel(37, hues.yellow) + blade(20, -42, 14, steel) + guard(14, 30);

/** Light that trails behind whatever flies. */
const trail = (colour: string): string =>
  glow(0, 18, 19, [
    [0, colour, 0.75],
    [1, colour, 0],
  ]) + fill(blob('0,42! -10,12 0,-6 10,12'), colour, 0.6);

const cartridge = (hue: Hue): string =>
  toon(blob('-9,-4! -8,-16 0,-30 8,-16 9,-4!'), hue, { shade: 4, rim: 3 }) +
  toon(box(-10, -7, 20, 24, 3), hues.yellow, { shade: 4, rim: 3 }) +
  toon(box(-11, 14, 22, 8, 3), hues.yellow, { shade: 3, rim: 0 });

/** A ball of fire, its tongues behind it. */
const flame = (outer: Hue, inner: string): string =>
  toon(blob('0,-40 14,-32 18,-15 13,2 16,22! 6,12 1,42! -5,13 -15,24! -13,2 -18,-15 -14,-32', 0.34), outer, {
    shade: 0,
    rim: 3,
  }) +
  fill(blob('0,-33 10,-25 11,-13 5,-2 1,16! -5,-2 -11,-13 -10,-25'), inner) +
  fill(ellipse(0, -19, 5.5, 7), '#ffffff');

/** What a claw tears through the air. */
const slash = (hue: Hue): string =>
  toon(blob('-18,22! -17,-12 0,-34 17,-12 18,22! 10,-2 0,-12 -10,-2'), hue, { shade: 0, rim: 4 }) +
  fill(blob('-11,-4 0,-24 11,-4 0,-15'), '#ffffff');

const beam = (hue: Hue): string =>
  toon(box(-8, -40, 16, 78, 8), hue, { shade: 0, rim: 0 }) +
  fill(box(-3.5, -35, 7, 68, 3.5), '#ffffff', 0.95);

const shard = (): string =>
  toon(polygon('0,-38 11,-12 6,26 0,36 -6,26 -11,-12', 2), hues.ice, {
    shade: 0,
    rim: 0,
    inside: fill(polygon('0,-40 -14,-12 -6,28 0,38'), '#ffffff', 0.75),
  });

/** A weapon itself, thrown; most turn in flight. */
const thrown =
  (id: number, scale = 0.42): (() => string) =>
  () =>
    place(0, 0, scale, weapons[id].art);
const upright =
  (id: number, scale: number): (() => string) =>
  () =>
    place(0, 0, scale, weapons[id].art);

const orb = (hue: Hue): string =>
  trail(hue.base) +
  toon(ellipse(0, -14, 16), hue, { shade: 5, rim: 4 }) +
  fill(star(-1, -15, 9, 4, 4), '#ffffff', 0.9);

const shots: Record<string, () => string> = {
  2: () => dagger(hues.ice, hues.purple),
  3: () => dagger(hues.green, hues.leather),
  4: () => dagger(hues.yellow, hues.red),
  10: () => trail(hues.yellow.base) + place(0, -8, 0.72, () => dagger(hues.steel, hues.leather)),
  21: upright(1003, 0.62),
  211: thrown(1001),
  221: thrown(1002),
  241: () => place(0, 0, 0.92, arrow),
  251: shard,
  261: () => cartridge(hues.orange),
  271: upright(1007, 0.46),
  281: thrown(1008),
  291: thrown(1009, 0.46),
  301: () => trail(hues.orange.base) + place(0, -8, 1.05, () => cartridge(hues.red)),
  311: thrown(1011, 0.5),
  321: () => beam(hues.red),
  331: upright(1013, 0.72),
  341: () => dagger(hues.teal, hues.teal),
  351: thrown(1015),
  361: () => orb(hues.pink),
  371: upright(1017, 0.86),
  381: thrown(1018),
  391: upright(1019, 0.88),
  6640: () => flame(hues.red, hues.yellow.light),
  6660: () => orb(hues.purple),
  6680: () => flame(hues.purple, hues.pink.light),
  6700: () => place(0, 0, 0.42, weapons[1002].art) + outline(ellipse(0, 0, 6), hues.red.base, 4),
  6740: () => slash(hues.yellow),
  6760: () => slash(hues.blue),
};

const pictures: Record<string, string> = {};
for (const [id, art] of Object.entries(shots)) {
  pictures[`img/bullet/${id}`] = picture(
    WIDTH,
    HEIGHT,
    withPen(3, () => place(WIDTH / 2, HEIGHT / 2, 1, art)),
  );
}
pictures['img/ModeBackpackHero/dagger'] = picture(
  30,
  HEIGHT,
  place(15, HEIGHT / 2, 0.9, () => dagger(hues.steel, hues.leather)),
);

/** Everything that flies, pointing up; by row of the table of bullets. */
export default pictures;
