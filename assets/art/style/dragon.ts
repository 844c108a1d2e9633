import { clip, fill, line, outline, place, shine, toon, turned } from './draw';
import { type Hue, hues, INK } from './palette';
import { blob, ellipse, polygon, taper } from './path';

export interface DragonLook {
  skin: Hue;
  belly: Hue;
  mane: Hue;
  horn: Hue;
}

export const dragons = {
  green: { skin: hues.green, belly: hues.cream, mane: hues.orange, horn: hues.yellow },
  red: { skin: hues.red, belly: hues.yellow, mane: hues.purple, horn: hues.cream },
  blue: { skin: hues.blue, belly: hues.white, mane: hues.pink, horn: hues.yellow },
  purple: { skin: hues.purple, belly: hues.pink, mane: hues.teal, horn: hues.yellow },
  gold: { skin: hues.yellow, belly: hues.cream, mane: hues.red, horn: hues.white },
  lava: { skin: hues.night, belly: hues.orange, mane: hues.red, horn: hues.orange },
  teal: { skin: hues.teal, belly: hues.cream, mane: hues.pink, horn: hues.yellow },
  sand: { skin: hues.wood, belly: hues.cream, mane: hues.leaf, horn: hues.white },
  divine: { skin: hues.night, belly: hues.yellow, mane: hues.orange, horn: hues.yellow },
} satisfies Record<string, DragonLook>;

export type DragonName = keyof typeof dragons;

/** A big round eye that looks to the right; `angry` pulls the brow down. */
function eye(x: number, y: number, size: number, angry: boolean, iris: Hue): string {
  const white = ellipse(x, y, 15 * size, 18 * size);
  return (
    fill(white, '#ffffff') +
    clip(
      white,
      fill(ellipse(x + 5 * size, y + 2 * size, 10 * size, 13 * size), iris.base) +
        fill(ellipse(x + 6 * size, y + 2 * size, 6.5 * size, 9.5 * size), INK) +
        fill(ellipse(x + 2 * size, y - 4 * size, 4 * size, 5 * size), '#ffffff') +
        fill(ellipse(x + 9 * size, y + 7 * size, 2 * size, 2.5 * size), '#ffffff') +
        (angry
          ? fill(
              polygon([
                [x - 20 * size, y - 30 * size],
                [x + 24 * size, y - 30 * size],
                [x + 24 * size, y - 4 * size],
                [x - 20 * size, y - 14 * size],
              ]),
              hues.night.dark,
              0.25,
            )
          : ''),
    ) +
    outline(white)
  );
}

const tooth = (x: number, y: number, size: number, up = false): string => {
  const h = up ? -size * 1.5 : size * 1.5;
  const d = polygon(
    [
      [x - size * 0.6, y],
      [x + size * 0.6, y],
      [x + size * 0.1, y + h],
    ],
    1.5,
  );
  return outline(d, INK, 5) + fill(d, '#ffffff');
};

/** Mane, horns and the open mouth: what lies behind the jaw. */
export function dragonHeadBack({ mane, horn }: DragonLook): string {
  return (
    toon(
      blob(
        '-18,-62! -52,-78! -50,-58 -84,-58! -70,-38 -96,-22! -76,-10 -96,18! -70,18 -82,48! -54,38 -50,64! -24,46! 0,0!',
        0.3,
      ),
      mane,
      { shade: 9, rim: 4 },
    ) +
    toon(
      taper([
        [-2, -52, 22],
        [-14, -76, 17],
        [-36, -90, 11],
        [-60, -90, 3],
      ]),
      { ...horn, base: horn.dark },
      { shade: 0, rim: 3 },
    ) +
    toon(
      taper([
        [-24, -46, 24],
        [-38, -68, 19],
        [-62, -78, 12],
        [-88, -72, 3],
      ]),
      horn,
      { shade: 5, rim: 3 },
    ) +
    toon(
      blob('-26,20 20,14 84,4! 80,34 40,50 -8,48'),
      { light: hues.red.dark, base: hues.red.dark, dark: INK },
      { shade: 0, rim: 0, inside: fill(blob('0,44 30,36 62,40 50,60 6,64'), hues.pink.base) },
    )
  );
}

/** The lower jaw; it swings around (-20, 24). */
export const dragonJaw = ({ belly }: DragonLook): string =>
  tooth(58, 38, 9, true) +
  tooth(36, 43, 8, true) +
  toon(blob('-40,20 -10,38 30,42 66,30! 76,38 66,56 30,68 -14,58 -42,42'), belly, { shade: 7, rim: 0 });

/** Skull with eye and upper teeth. */
export function dragonFace({ skin, mane }: DragonLook, angry = false): string {
  return (
    tooth(77, 12, 13) +
    tooth(54, 16, 10) +
    tooth(34, 18, 9) +
    toon(
      blob(
        '-62,4 -58,-34 -28,-60 8,-58 32,-40 50,-26 74,-34 92,-18 92,4 76,17 40,19 10,26 -14,38 -46,36',
        0.38,
      ),
      skin,
      {
        shade: 10,
        rim: 5,
        inside:
          fill(ellipse(-36, 16, 9), skin.dark, 0.5) +
          fill(ellipse(-46, -2, 6), skin.dark, 0.5) +
          fill(ellipse(-22, 26, 5), skin.dark, 0.5) +
          fill(ellipse(14, 10, 12, 7), hues.pink.base, 0.55),
      },
    ) +
    fill(ellipse(76, -16, 5, 6.5), INK) +
    line('86,-22 78,-28 70,-24', skin.dark, 4) +
    eye(16, -22, 1.12, angry, hues.orange) +
    toon(
      blob(
        angry ? '-10,-54 14,-48 38,-30 36,-22 12,-36 -10,-42' : '-4,-50 14,-54 32,-46 33,-39 14,-45 -3,-42',
      ),
      mane,
      { shade: 3, rim: 2 },
    ) +
    shine(-32, -42, 12, 5, -38)
  );
}

/** The head in profile, facing right, around (0, 0), about 190 wide. */
export function dragonHead(look: DragonLook, angry = false): string {
  const jaw = turned(angry ? 4 : -7, -20, 24, dragonJaw(look));
  return dragonHeadBack(look) + jaw + dragonFace(look, angry);
}

/** One round link of the body, facing right: back ridge above, belly below. */
export function dragonJoint({ skin, belly, mane }: DragonLook): string {
  const body = ellipse(0, 4, 56, 54);
  return (
    toon(blob('-30,-36! -26,-58 2,-72! 4,-56 30,-40!', 0.34), mane, { shade: 6, rim: 3 }) +
    toon(body, skin, {
      shade: 0,
      rim: 5,
      inside:
        fill(blob('-70,30 -30,38 0,41 30,38 70,28 70,80 -70,80'), belly.base) +
        fill(blob('-70,58 -20,66 24,58 60,34 70,28 70,80 -70,80'), belly.dark) +
        outline('M-56 31C-30 40 30 40 56 30', skin.dark, 5) +
        outline('M-20 40L-22 60M12 40L14 60', belly.dark, 3.5) +
        fill(blob('30,-60 44,-30 46,4 38,34 70,30 70,-60'), skin.dark),
    }) +
    shine(-28, -24, 12, 6, -40)
  );
}

/** The end of the body: narrow to the left, with a tuft. */
export function dragonTail({ skin, belly, mane }: DragonLook): string {
  return (
    toon(blob('-36,-2! -48,-30 -72,-34! -64,-16 -74,0! -64,14 -70,34! -46,26!', 0.34), mane, {
      shade: 7,
      rim: 3,
    }) +
    toon(blob('52,-34 64,6 50,46 16,44 -14,24 -48,8 -46,-6 -14,-14 18,-42'), skin, {
      shade: 0,
      rim: 5,
      inside:
        fill(blob('-50,14 -10,20 24,34 70,30 70,80 -70,80'), belly.base) +
        outline('M-48 10C-10 18 20 36 64 30', skin.dark, 5),
    }) +
    shine(20, -22, 9, 4, -30)
  );
}

/** The head seen from above, facing down; it turns with the way. */
export function dragonHeadTop({ skin, belly, mane, horn }: DragonLook, angry = false): string {
  const side = (flip: boolean): string =>
    place(
      0,
      0,
      1,
      () =>
        toon(blob('30,-36! 62,-66! 64,-44 90,-40! 76,-22 92,-4! 70,2 76,26! 46,20!', 0.32), mane, {
          shade: 6,
          rim: 3,
        }) +
        toon(
          taper([
            [22, -36, 22],
            [36, -62, 17],
            [34, -84, 10],
            [22, -96, 3],
          ]),
          horn,
          { shade: 4, rim: 3 },
        ),
      0,
      flip,
    );
  const face = (flip: boolean): string =>
    place(
      0,
      0,
      1,
      () =>
        eye(29, 2, 0.86, angry, hues.orange) +
        toon(
          blob(angry ? '6,-4 26,-24 50,-26 48,-16 30,-12 12,8' : '14,-20 30,-28 48,-18 46,-10 30,-18 17,-12'),
          mane,
          { shade: 2, rim: 2 },
        ) +
        fill(ellipse(13, 66, 4.5, 6), INK) +
        toon(
          taper([
            [30, 62, 9],
            [58, 74, 7],
            [78, 62, 5],
            [86, 42, 2],
          ]),
          mane,
          { shade: 0, rim: 2 },
        ),
      0,
      flip,
    );
  return (
    side(false) +
    side(true) +
    tooth(-20, 74, 8) +
    tooth(20, 74, 8) +
    toon(
      blob('0,-52 36,-44 54,-10 50,24 36,44 38,66 24,84 0,88 -24,84 -38,66 -36,44 -50,24 -54,-10 -36,-44'),
      skin,
      {
        shade: 8,
        rim: 5,
        inside:
          fill(ellipse(0, -30, 8, 12), belly.base) +
          fill(ellipse(0, -6, 6, 9), belly.base) +
          fill(ellipse(0, 13, 4, 6), belly.base),
      },
    ) +
    face(false) +
    face(true) +
    shine(-28, -34, 10, 5, -30)
  );
}

/** A link seen from above, facing down. */
export function dragonJointTop({ skin, belly, mane }: DragonLook): string {
  return (
    toon(blob('-44,-10! -72,-16! -62,4 -70,20! -42,20!', 0.3), mane, { shade: 5, rim: 3 }) +
    toon(blob('44,-10! 72,-16! 62,4 70,20! 42,20!', 0.3), mane, { shade: 5, rim: 3 }) +
    toon(ellipse(0, 0, 54, 56), skin, { shade: 8, rim: 5 }) +
    toon(polygon('0,-34 17,-8 0,30 -17,-8', 6), belly, { shade: 4, rim: 3 }) +
    shine(-28, -28, 11, 5, -40)
  );
}

export function dragonTailTop({ skin, mane }: DragonLook): string {
  return (
    toon(blob('-14,-34! -36,-62! -12,-58 0,-74! 12,-58 36,-62! 14,-34!', 0.32), mane, { shade: 6, rim: 3 }) +
    toon(blob('0,56 40,46 48,14 22,-14 10,-46 -10,-46 -22,-14 -48,14 -40,46'), skin, { shade: 8, rim: 5 }) +
    shine(-22, 14, 9, 4, -60)
  );
}
