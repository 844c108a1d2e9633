import { album, fill, glow, outline, place, shine, toon, withPen } from '../../style/draw';
import { orb, streak, tracer, trail, wake } from '../../style/flight';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, ellipse, polygon } from '../../style/path';
import { weapons } from '../../style/weapons';

/** A ball of fire, its tongues behind it. */
const flame = (outer: Hue, inner: string): string =>
  toon(blob('0,-40 14,-32 18,-15 13,2 16,22! 6,12 1,42! -5,13 -15,24! -13,2 -18,-15 -14,-32', 0.34), outer, {
    shade: 0,
    rim: 3,
  }) +
  fill(blob('0,-33 10,-25 11,-13 5,-2 1,16! -5,-2 -11,-13 -10,-25'), inner) +
  fill(ellipse(0, -19, 5.5, 7), '#ffffff');

/** What a claw tears through the air: three blades of light. */
const slash = (hue: Hue): string =>
  [-1, 1, 0]
    .map((side) => {
      const [x, y] = [26 * side, 14 * Math.abs(side)];
      const edge = blob(
        `${x - 12},${y + 30}! ${x - 13},${y - 8} ${x},${y - 46}! ${x + 13},${y - 8} ${x + 12},${y + 30}! ${x},${y + 12}`,
      );
      const core = blob(
        `${x - 5},${y + 8} ${x - 6},${y - 10} ${x},${y - 34}! ${x + 6},${y - 10} ${x + 5},${y + 8}`,
      );
      return toon(edge, hue, { shade: 0, rim: 4 }) + fill(core, '#ffffff');
    })
    .join('');

const iceBall = (): string =>
  trail(hues.ice.light) + toon(ellipse(0, -12, 17), hues.ice, { shade: 6, rim: 4 }) + shine(-6, -19, 5, 3);

/** Little bolts that leap off a ball of lightning. */
const sparks = (colour: string): string =>
  outline('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', INK, 7) +
  outline('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', colour, 3.5);

/** The head of a bolt: short, heavy, golden. */
const bolt = (): string =>
  streak(hues.orange.base, 26, -10, 84) +
  outline('M0 30L0 -24', INK, 13) +
  outline('M0 30L0 -24', hues.wood.base, 6) +
  toon(polygon('0,-50 17,-18 7,-20 0,-14 -7,-20 -17,-18', 2), hues.yellow, { shade: 4, rim: 3 }) +
  toon(polygon('0,12 14,22 14,36 0,28 -14,36 -14,22', 2), hues.red, { shade: 3, rim: 0 });

const cannonball = (): string =>
  wake(hues.orange, 50, -36, 64) +
  toon(ellipse(0, -12, 19), hues.night, { shade: 7, rim: 5 }) +
  shine(-7, -20, 5, 3);

/** What the hero's short sword sends ahead: an edge of light, and its glow behind it. */
const swordLight = (): string =>
  wake(hues.orange, 76, -50, 98) +
  toon(blob('-45,14! -40,-20 -22,-46 0,-62 22,-46 40,-20 45,14! 24,-10 0,-18 -24,-10', 0.32), hues.yellow, {
    shade: 0,
    rim: 0,
    inside: fill(blob('-38,-4 -18,-34 0,-48 18,-34 38,-4 20,-20 0,-27 -20,-20', 0.32), '#ffffff'),
  });

const { pictures, draw } = album('img/bullet');
const shot = (id: number, width: number, height: number, art: () => string): void =>
  draw(`${id}`, width, height, () => withPen(3, art));

/** Drawn at their usual size, shown larger: at a phone's size they are few pixels wide. */
const LARGER = 1.4;
const large = (id: number, width: number, height: number, art: () => string): void =>
  shot(id, width * LARGER, height * LARGER, () => place(0, 0, LARGER, art));
large(10, 50, 130, () => trail(hues.yellow.base) + place(0, -8, 0.68, weapons[1000].art));
large(11, 44, 170, bolt);
large(12, 40, 150, () => tracer(hues.orange, 0.9));
large(13, 56, 130, () => orb(hues.blue));
large(14, 56, 130, cannonball);
large(15, 56, 130, iceBall);
shot(16, 100, 200, swordLight);

/** The boss's: on grass, so none is green, and each burns a dark hole into whatever flies there. */
const threat = (id: number, width: number, height: number, scale: number, art: () => string): void =>
  shot(
    id,
    width,
    height,
    () =>
      glow(0, -16, width / 2, [
        [0, INK, 0.9],
        [0.65, INK, 0.7],
        [1, INK, 0],
      ]) + place(0, 0, scale, art),
  );
const magic = (): string => orb(hues.purple, trail(hues.purple.base));
threat(6640, 150, 230, 1.75, () => place(0, 6, 0.9, () => sparks(hues.yellow.light)) + magic());
threat(6660, 120, 230, 1.8, magic);
threat(6680, 130, 180, 1.75, () => flame(hues.orange, hues.yellow.light));
threat(6700, 160, 200, 2.05, () => flame(hues.red, hues.yellow.light));
threat(6740, 180, 220, 1.75, () => slash(hues.red));
threat(6760, 180, 220, 1.75, () => slash(hues.purple));

/** Everything that flies but the equipment's shots, pointing up; by row of the table of bullets. */
export default pictures;
