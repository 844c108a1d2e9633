/*
 * Draws a dragon in separate parts, from the side, from diagonally above and from directly above,
 * with one set of colours for all views. Each part is a string of SVG shapes around its own
 * origin, and the order in which shapes are joined decides which one covers another. In profile,
 * the jaw goes between the back of the head and the face; diagonally from above, the mouth goes
 * under the skull. The jaw, the mouth and the eyelid are functions of their own, so a caller can
 * move or add them separately. The views from above draw one half of a paired part and mirror it
 * across x 0.
 */
import { clip, drawHighlight, drawShadedShape, fillPath, line, place, rotate, strokePath } from './draw';
import { type Hue, hues, INK_COLOR } from './palette';
import { closedCurve, ellipse, polygon, taperedLine } from './path';

/**
 * Holds the hues that the drawing functions share. They pick the light, base or dark tone
 * themselves, so a set of colours needs full hues rather than single colours.
 */
export interface DragonColors {
  skin: Hue;
  /**
   * Colours the underside in profile, but also the whiskers and the diamond-shaped plates in the
   * views from above.
   */
  belly: Hue;
  /**
   * Colours the brows, fins and tail tufts as well as the mane.
   */
  mane: Hue;
  horn: Hue;
}

/**
 * `satisfies` checks each entry but keeps the exact keys, which `DragonName` is derived from. A
 * type annotation with `Record<string, DragonColors>` would widen that type to any string.
 */
export const dragonColors = {
  green: { skin: hues.green, belly: hues.cream, mane: hues.orange, horn: hues.yellow },
  red: { skin: hues.red, belly: hues.yellow, mane: hues.purple, horn: hues.cream },
  blue: { skin: hues.blue, belly: hues.white, mane: hues.pink, horn: hues.yellow },
  purple: { skin: hues.purple, belly: hues.pink, mane: hues.teal, horn: hues.yellow },
  gold: { skin: hues.yellow, belly: hues.cream, mane: hues.red, horn: hues.white },
  lava: { skin: hues.night, belly: hues.orange, mane: hues.red, horn: hues.orange },
  teal: { skin: hues.teal, belly: hues.cream, mane: hues.pink, horn: hues.yellow },
  sand: { skin: hues.wood, belly: hues.cream, mane: hues.leaf, horn: hues.white },
  divine: { skin: hues.night, belly: hues.yellow, mane: hues.orange, horn: hues.yellow },
} satisfies Record<string, DragonColors>;

export type DragonName = keyof typeof dragonColors;

/** Draws a big round eye that looks to the right. `isAngry` lowers the brow. */
function drawEye(x: number, y: number, size: number, isAngry: boolean, iris: Hue): string {
  // This outline is used three times: as the white fill, as the clip for the iris and the brow
  // shadow, and as the final stroke. The stroke comes after the clipped parts so that they can't
  // cover it. The iris is shifted right by 5 and is 10 wide from its centre, so at size 1 it just
  // reaches the white's edge at 15.
  const white = ellipse(x, y, 15 * size, 18 * size);
  return (
    fillPath(white, '#ffffff') +
    clip(
      white,
      fillPath(ellipse(x + 5 * size, y + 2 * size, 10 * size, 13 * size), iris.base) +
        fillPath(ellipse(x + 6 * size, y + 2 * size, 6.5 * size, 9.5 * size), INK_COLOR) +
        fillPath(ellipse(x + 2 * size, y - 4 * size, 4 * size, 5 * size), '#ffffff') +
        fillPath(ellipse(x + 9 * size, y + 7 * size, 2 * size, 2.5 * size), '#ffffff') +
        (isAngry
          ? fillPath(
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
    strokePath(white)
  );
}

/**
 * Draws a tooth whose root is centred on (x, y), with a width of 1.2 and a length of 1.5 times
 * `size`. For example, size 13 at (77, 12) gives a root from 69.2 to 84.8 and a tip at y 31.5.
 */
const drawTooth = (x: number, y: number, size: number, isPointingUp = false): string => {
  // The y axis points down in SVG, so a negative height makes the tooth point up.
  const h = isPointingUp ? -size * 1.5 : size * 1.5;
  const d = polygon(
    [
      [x - size * 0.6, y],
      [x + size * 0.6, y],
      [x + size * 0.1, y + h],
    ],
    1.5,
  );
  // The stroke goes first, and the fill then hides its inner half. About 2.5 of the 5 stays
  // visible as an outline, and the tooth keeps its full white area.
  return strokePath(d, INK_COLOR, 5) + fillPath(d, '#ffffff');
};

/** Draws the parts behind the jaw, which are the mane, the horns and the open mouth. */
export function drawBackOfDragonHead({ mane, horn }: DragonColors): string {
  // The far horn comes before the near one and uses the dark tone as its base, so it looks more
  // distant. The mouth comes last and covers the lower ends of the mane. Its light and base tones
  // are both dark red, which keeps the inside of the mouth flat.
  return (
    drawShadedShape(
      closedCurve(
        '-18,-62! -52,-78! -50,-58 -84,-58! -70,-38 -96,-22! -76,-10 -96,18! -70,18 -82,48! -54,38 -50,64! -24,46! 0,0!',
        0.3,
      ),
      mane,
      { shadeWidth: 9, highlightWidth: 4 },
    ) +
    drawShadedShape(
      taperedLine([
        [-2, -52, 22],
        [-14, -76, 17],
        [-36, -90, 11],
        [-60, -90, 3],
      ]),
      { ...horn, base: horn.dark },
      { shadeWidth: 0, highlightWidth: 3 },
    ) +
    drawShadedShape(
      taperedLine([
        [-24, -46, 24],
        [-38, -68, 19],
        [-62, -78, 12],
        [-88, -72, 3],
      ]),
      horn,
      { shadeWidth: 5, highlightWidth: 3 },
    ) +
    drawShadedShape(
      closedCurve('-26,20 20,14 84,4! 80,34 40,50 -8,48'),
      { light: hues.red.dark, base: hues.red.dark, dark: INK_COLOR },
      {
        shadeWidth: 0,
        highlightWidth: 0,
        innerDrawing: fillPath(closedCurve('0,44 30,36 62,40 50,60 6,64'), hues.pink.base),
      },
    )
  );
}

/** Draws the lower jaw, which rotates around (-20, 24). */
export const drawDragonJaw = ({ belly }: DragonColors): string =>
  drawTooth(58, 38, 9, true) +
  drawTooth(36, 43, 8, true) +
  drawShadedShape(closedCurve('-40,20 -10,38 30,42 66,30! 76,38 66,56 30,68 -14,58 -42,42'), belly, {
    shadeWidth: 7,
    highlightWidth: 0,
  });

/** Draws the upper part of the head, with the eye and the upper teeth. */
export function drawDragonFace({ skin, mane }: DragonColors, isAngry = false): string {
  // The teeth come before the skin, which hides their roots. Their sizes shrink as their roots
  // move lower, so all three tips end near y 31: 12 + 19.5, 16 + 15 and 18 + 13.5. The brow
  // follows the eye because it overlaps the top of it.
  return (
    drawTooth(77, 12, 13) +
    drawTooth(54, 16, 10) +
    drawTooth(34, 18, 9) +
    drawShadedShape(
      closedCurve(
        '-62,4 -58,-34 -28,-60 8,-58 32,-40 50,-26 74,-34 92,-18 92,4 76,17 40,19 10,26 -14,38 -46,36',
        0.38,
      ),
      skin,
      {
        shadeWidth: 10,
        highlightWidth: 5,
        innerDrawing:
          fillPath(ellipse(-36, 16, 9), skin.dark, 0.5) +
          fillPath(ellipse(-46, -2, 6), skin.dark, 0.5) +
          fillPath(ellipse(-22, 26, 5), skin.dark, 0.5) +
          fillPath(ellipse(14, 10, 12, 7), hues.pink.base, 0.55),
      },
    ) +
    fillPath(ellipse(76, -16, 5, 6.5), INK_COLOR) +
    line('86,-22 78,-28 70,-24', skin.dark, 4) +
    drawEye(16, -22, 1.12, isAngry, hues.orange) +
    drawShadedShape(
      closedCurve(
        isAngry ? '-10,-54 14,-48 38,-30 36,-22 12,-36 -10,-42' : '-4,-50 14,-54 32,-46 33,-39 14,-45 -3,-42',
      ),
      mane,
      { shadeWidth: 3, highlightWidth: 2 },
    ) +
    drawHighlight(-32, -42, 12, 5, -38)
  );
}

/** Draws the eyelid that covers the eye when the dragon blinks. */
export const drawDragonEyelid = ({ skin }: DragonColors): string => {
  // The centre matches the eye in `drawDragonFace`, and the radii are slightly larger than its
  // white: 15 × 1.12 = 16.8 against 17, and 18 × 1.12 = 20.16 against 20.5. If the eye moves or
  // grows there, this ellipse must follow, or the white shows around the lid.
  const eyelid = ellipse(16, -22, 17, 20.5);
  return (
    drawShadedShape(eyelid, skin, { shadeWidth: 0, highlightWidth: 4 }) +
    line('2,-14 10,-7 20,-6 30,-12', INK_COLOR, 4.5)
  );
};

/** Draws the head in profile around (0, 0), facing right. It is about 190 px wide. */
export function drawDragonHead(colors: DragonColors, isAngry = false): string {
  // A positive angle turns clockwise in SVG, so 4 lowers the chin and opens the mouth, while -7
  // lifts it. At x 66, which is 86 to the right of the pivot, that is about 6 down or 10 up. The
  // face is added after the jaw and covers the hinge.
  const jaw = rotate(isAngry ? 4 : -7, -20, 24, drawDragonJaw(colors));
  return drawBackOfDragonHead(colors) + jaw + drawDragonFace(colors, isAngry);
}

/** Draws one round body part. It faces right, with the ridge at the top and the belly at the bottom. */
export function drawDragonSegment({ skin, belly, mane }: DragonColors): string {
  // The body spans x -56 to 56 and y -50 to 58. The belly shapes run past it, to 70 on both sides
  // and down to 80, so no skin is left at the lower rim. With a shade width of 0, the shadow comes
  // from the inner drawing instead: a dark belly edge and a strip of dark skin on the right.
  const body = ellipse(0, 4, 56, 54);
  return (
    drawShadedShape(closedCurve('-30,-36! -26,-58 2,-72! 4,-56 30,-40!', 0.34), mane, {
      shadeWidth: 6,
      highlightWidth: 3,
    }) +
    drawShadedShape(body, skin, {
      shadeWidth: 0,
      highlightWidth: 5,
      innerDrawing:
        fillPath(closedCurve('-70,30 -30,38 0,41 30,38 70,28 70,80 -70,80'), belly.base) +
        fillPath(closedCurve('-70,58 -20,66 24,58 60,34 70,28 70,80 -70,80'), belly.dark) +
        strokePath('M-56 31C-30 40 30 40 56 30', skin.dark, 5) +
        strokePath('M-20 40L-22 60M12 40L14 60', belly.dark, 3.5) +
        fillPath(closedCurve('30,-60 44,-30 46,4 38,34 70,30 70,-60'), skin.dark),
    }) +
    drawHighlight(-28, -24, 12, 6, -40)
  );
}

/** Draws the tail, facing right. It narrows to the left and ends in a tuft. */
export function drawDragonTail({ skin, belly, mane }: DragonColors): string {
  // The tuft comes first, so the narrow end of the tail covers its root: the tuft reaches right to
  // x -36, and the tail starts near -48. The wide end on the right is about 80 tall, which is the
  // side that meets the body.
  return (
    drawShadedShape(
      closedCurve('-36,-2! -48,-30 -72,-34! -64,-16 -74,0! -64,14 -70,34! -46,26!', 0.34),
      mane,
      {
        shadeWidth: 7,
        highlightWidth: 3,
      },
    ) +
    drawShadedShape(closedCurve('52,-34 64,6 50,46 16,44 -14,24 -48,8 -46,-6 -14,-14 18,-42'), skin, {
      shadeWidth: 0,
      highlightWidth: 5,
      innerDrawing:
        fillPath(closedCurve('-50,14 -10,20 24,34 70,30 70,80 -70,80'), belly.base) +
        strokePath('M-48 10C-10 18 20 36 64 30', skin.dark, 5),
    }) +
    drawHighlight(20, -22, 9, 4, -30)
  );
}

/**
 * Draws the throat and the lower jaw that belong to `drawTopOfDragonHead`. They extend out of the head when the
 * dragon roars.
 */
export const drawDragonMouth = ({ belly, mane }: DragonColors): string =>
  drawShadedShape(closedCurve('-30,62! 30,62! 27,76 34,92! 14,88 0,99! -14,88 -34,92! -27,76'), mane, {
    shadeWidth: 5,
    highlightWidth: 3,
  }) +
  drawShadedShape(
    closedCurve('-33,10! 33,10! 36,40 28,66 0,74 -28,66 -36,40'),
    { light: hues.red.dark, base: hues.red.dark, dark: INK_COLOR },
    {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing: fillPath(closedCurve('-16,30 0,24 16,30 18,54 0,68 -18,54'), hues.pink.base),
    },
  ) +
  drawTooth(-25, 54, 9, true) +
  drawTooth(25, 54, 9, true) +
  drawShadedShape(closedCurve('-34,46! -24,58 0,62 24,58 34,46! 34,66 20,80 0,83 -20,80 -34,66'), belly, {
    shadeWidth: 6,
    highlightWidth: 3,
  });

/** Draws the head from diagonally above, facing down. */
export const drawDragonHeadFromAbove = (colors: DragonColors, isAngry = false): string =>
  drawDragonMouth(colors) + drawTopOfDragonHead(colors, isAngry);

/**
 * Draws the skull, the eyes, the horns and the mane, but no lower jaw. `drawDragonMouth` has to be
 * painted before it, as `drawDragonHeadFromAbove` does, because the skull must cover the upper end
 * of the throat.
 */
export function drawTopOfDragonHead({ skin, belly, mane, horn }: DragonColors, isAngry = false): string {
  // Places the same drawing twice, the second time mirrored across x 0. The helpers below
  // therefore describe just the right side, with positive x.
  const drawBothSides = (art: () => string): string => place(0, 0, 1, art) + place(0, 0, 1, art, 0, true);
  const flares = (): string =>
    drawShadedShape(
      closedCurve('26,-36! 54,-74! 60,-50 92,-52! 78,-30 98,-8! 74,-4 82,24! 56,18 54,42! 34,26!', 0.32),
      mane,
      {
        shadeWidth: 7,
        highlightWidth: 4,
      },
    );
  // The short prong comes first, so the main horn covers its root. The prong starts at (34, -60),
  // beside the main horn's point at (32, -60).
  const antlers = (): string =>
    drawShadedShape(
      taperedLine([
        [34, -60, 15],
        [52, -70, 10],
        [62, -84, 3],
      ]),
      horn,
      { shadeWidth: 0, highlightWidth: 3 },
    ) +
    drawShadedShape(
      taperedLine([
        [19, -38, 22],
        [32, -60, 18],
        [35, -80, 11],
        [26, -97, 3],
      ]),
      horn,
      { shadeWidth: 4, highlightWidth: 3 },
    );
  const whisker = (): string =>
    drawShadedShape(
      taperedLine([
        [30, 58, 13],
        [56, 70, 10],
        [80, 60, 8],
        [90, 36, 3],
      ]),
      belly,
      { shadeWidth: 3, highlightWidth: 2 },
    );
  // The inner end of the angry brow drops to about y 2 to 9, while the calm brow stays above y -8.
  // The brow is painted after the eye, so in the angry face it cuts across the white and narrows
  // it.
  const face = (): string =>
    // The eye is mirrored, so that it looks ahead instead of sideways.
    place(29, 2, 0.92, () => drawEye(0, 0, 1, isAngry, hues.orange), 0, true) +
    drawShadedShape(
      closedCurve(
        isAngry
          ? '4,2 14,-13 34,-27 58,-32! 54,-15 36,-11 14,9'
          : '11,-18 28,-31 50,-27! 48,-15 29,-18 16,-9',
      ),
      mane,
      { shadeWidth: 3, highlightWidth: 2 },
    ) +
    fillPath(ellipse(18, 57, 5.5, 7), INK_COLOR) +
    line('9,49 19,44 29,51', skin.dark, 4);
  // The flares, the horns and the upper teeth come before the skull, which hides their roots: the
  // teeth start at y 70 and stick out to 70 + 18 = 88. The whiskers and the face lie on the skin,
  // so they follow it. The right half of the skull outline is repeated on the left with negated x,
  // so a change to one point needs the same change to its partner.
  return (
    drawBothSides(flares) +
    drawBothSides(antlers) +
    drawTooth(-27, 70, 12) +
    drawTooth(27, 70, 12) +
    drawShadedShape(
      closedCurve(
        '0,-54 34,-48 56,-18 53,12 36,30 35,40 46,56 38,74 18,80 0,77 -18,80 -38,74 -46,56 -35,40 -36,30 -53,12 -56,-18 -34,-48',
      ),
      skin,
      {
        shadeWidth: 8,
        highlightWidth: 5,
        innerDrawing:
          fillPath(closedCurve('0,18 13,26 18,44 13,62 -13,62 -18,44 -13,26'), skin.light, 0.4) +
          line('-13,29 0,34 13,29', skin.dark, 4) +
          line('-12,41 0,46 12,41', skin.dark, 4),
      },
    ) +
    drawBothSides(whisker) +
    drawBothSides(face) +
    drawShadedShape(polygon('0,-47 12,-28 0,-5 -12,-28', 3), belly, { shadeWidth: 5, highlightWidth: 3 }) +
    drawHighlight(-31, -37, 9, 4.5, -32)
  );
}

/** Draws the head from directly above, facing down. This view looks natural at any rotation. */
export function drawTopDownDragonHead({ skin, belly, mane, horn }: DragonColors, isAngry = false): string {
  const drawBothSides = (art: () => string): string => place(0, 0, 1, art) + place(0, 0, 1, art, 0, true);
  // These parts lie under the skull. The eye spans x 27 to 57, and the skull is about 42 wide from
  // the middle at y 4, so the inner part of the eye is covered and the rest bulges out at the
  // side.
  const side = (): string =>
    drawShadedShape(
      closedCurve('18,-44! 40,-78! 48,-56 76,-64! 70,-40 94,-30! 72,-14 84,10! 56,6 40,20!', 0.32),
      mane,
      {
        shadeWidth: 7,
        highlightWidth: 4,
      },
    ) +
    fillPath(ellipse(42, 10, 15, 17), '#ffffff') +
    fillPath(ellipse(46, 16, 9, 10), hues.orange.base) +
    fillPath(ellipse(47, 18, 5.5, 7), INK_COLOR) +
    strokePath(ellipse(42, 10, 15, 17)) +
    drawShadedShape(
      taperedLine([
        [33, 60, 11],
        [56, 66, 9],
        [76, 54, 7],
        [84, 32, 3],
      ]),
      belly,
      { shadeWidth: 3, highlightWidth: 2 },
    );
  // These parts lie on top of the skull. The brow also crosses the eye, which `side` has already
  // painted. In this view `isAngry` changes the brow and nothing else.
  const top = (): string =>
    drawShadedShape(
      taperedLine([
        [20, -30, 22],
        [32, -54, 18],
        [36, -76, 11],
        [29, -96, 3],
      ]),
      horn,
      { shadeWidth: 4, highlightWidth: 3 },
    ) +
    drawShadedShape(
      closedCurve(isAngry ? '20,16 27,-6 46,-15 60,-6! 52,4 36,8' : '22,0 32,-14 50,-13 59,0! 48,0 34,3'),
      mane,
      {
        shadeWidth: 3,
        highlightWidth: 2,
      },
    ) +
    fillPath(ellipse(15, 74, 4.5, 6), INK_COLOR);
  // The order is `side`, skull, `top`. Moving `side` after the skull would show whole eyes and the
  // roots of the mane and whiskers, and moving `top` before it would hide the nostrils.
  return (
    drawBothSides(side) +
    drawShadedShape(
      closedCurve(
        '0,-58 28,-50 44,-24 42,4 32,26 33,46 38,64 28,84 0,91 -28,84 -38,64 -33,46 -32,26 -42,4 -44,-24 -28,-50',
      ),
      skin,
      {
        shadeWidth: 8,
        highlightWidth: 5,
        innerDrawing:
          fillPath(closedCurve('0,24 14,34 18,54 12,68 -12,68 -18,54 -14,34'), skin.light, 0.45) +
          line('-13,44 0,49 13,44', skin.dark, 4) +
          line('-13,56 0,61 13,56', skin.dark, 4),
      },
    ) +
    drawBothSides(top) +
    drawShadedShape(polygon('0,-46 13,-18 0,18 -13,-18', 5), belly, { shadeWidth: 4, highlightWidth: 3 }) +
    drawHighlight(-26, 62, 8, 4, -65)
  );
}

/** Draws one round body part, seen from above. The dragon faces down. */
export function drawTopDownDragonSegment({ skin, belly, mane }: DragonColors): string {
  // The fin starts at x 40, inside the body's half width of 54, so the body painted later hides
  // its root. Its tips reach x 73. A narrower body would expose the inner edge.
  const fin = (): string =>
    drawShadedShape(closedCurve('40,-26! 72,-34! 63,-12 73,6! 62,12 64,32! 40,28!', 0.3), mane, {
      shadeWidth: 5,
      highlightWidth: 3,
    });
  return (
    place(0, 0, 1, fin) +
    place(0, 0, 1, fin, 0, true) +
    drawShadedShape(ellipse(0, 0, 54, 56), skin, { shadeWidth: 8, highlightWidth: 5 }) +
    drawShadedShape(polygon('0,-36 18,-6 0,32 -18,-6', 6), belly, { shadeWidth: 5, highlightWidth: 3 }) +
    drawHighlight(-30, -27, 11, 5, -44)
  );
}

/**
 * Draws the tail from above for a dragon that faces down, so the wide end is at the bottom and the
 * tuft points up, to y -96.
 */
export function drawTopDownDragonTail({ skin, belly, mane }: DragonColors): string {
  // The tuft's lower corners at y -34 lie below the tail's upper end at y -52. The tail is painted
  // second and covers them, so the two parts join without a gap.
  return (
    drawShadedShape(
      closedCurve(
        '-12,-34! -40,-56! -22,-60 -30,-84! -10,-72 0,-96! 10,-72 30,-84! 22,-60 40,-56! 12,-34!',
        0.32,
      ),
      mane,
      {
        shadeWidth: 6,
        highlightWidth: 3,
      },
    ) +
    drawShadedShape(closedCurve('0,56 40,46 50,18 30,-12 13,-44 0,-52 -13,-44 -30,-12 -50,18 -40,46'), skin, {
      shadeWidth: 8,
      highlightWidth: 5,
    }) +
    drawShadedShape(polygon('0,-22 12,2 0,30 -12,2', 5), belly, { shadeWidth: 4, highlightWidth: 2 }) +
    drawHighlight(-27, 14, 9, 4, -64)
  );
}
