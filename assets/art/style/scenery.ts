import { clip, drawShadedShape, fillPath, strokePath } from './draw';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, type Points, polygon, translatePath } from './path';

/** This file draws parts of landscapes. Near objects have a dark outline, but distant objects don't. */

/** Draws a puffy cloud around (0, 0). It is 200 px wide. */
export function drawCloud(light = '#ffffff', shade = '#cfe6ff'): string {
  const puffEllipses = [
    [-84, 14, 20],
    [-58, 0, 28],
    [-22, -18, 36],
    [24, -24, 42],
    [62, -2, 31],
    [86, 15, 19],
  ] as const;
  const shape = (dx: number, dy: number, inset: number, color: string): string =>
    puffEllipses.map(([x, y, r]) => fillPath(ellipse(x + dx, y + dy, r - inset), color)).join('') +
    fillPath(box(-102 + dx + inset, 4 + dy, 206 - inset * 2, 30 - inset, 15), color);
  return shape(0, 0, 0, shade) + shape(-2, -4, 3, light);
}

/** Draws the land below a skyline, with a bright crest above a darker slope. */
export function drawHill(skyline: Points, hue: Hue, crestHeight = 16, depth = 900): string {
  const points = (
    typeof skyline === 'string'
      ? skyline.split(' ').map((p) => p.split(',').map(Number) as [number, number])
      : [...skyline]
  ) as [number, number][];
  const first = points[0];
  const last = points[points.length - 1];
  const d = closedCurve(
    `${points.map((p) => p.join(',')).join(' ')}`.replace(/^(\S+)/, '$1!').replace(/(\S+)$/, '$1!') +
      ` ${last[0]},${last[1] + depth}! ${first[0]},${first[1] + depth}!`,
  );
  return clip(d, fillPath(d, hue.light) + fillPath(translatePath(d, 0, crestHeight), hue.base));
}

/** Light and shaded colour of a mountain top. */
export type PeakColors = readonly [light: string, shade: string];
const SNOW_COLORS: PeakColors = ['#ffffff', '#cfe0ff'];

export function drawMountain(
  x: number,
  base: number,
  width: number,
  height: number,
  hue: Hue,
  peakColors: PeakColors = SNOW_COLORS,
): string {
  const top = base - height;
  const w = width / 2;
  const whole = polygon(
    [
      [x - w, base],
      [x - w * 0.35, top + height * 0.32],
      [x, top],
      [x + w * 0.4, top + height * 0.36],
      [x + w, base],
    ],
    10,
  );
  const snow = polygon(
    [
      [x - w * 0.42, top + height * 0.4],
      [x, top - 4],
      [x + w * 0.5, top + height * 0.45],
      [x + w * 0.22, top + height * 0.34],
      [x + w * 0.06, top + height * 0.46],
      [x - w * 0.12, top + height * 0.33],
    ],
    4,
  );
  return clip(
    whole,
    fillPath(whole, hue.base) +
      fillPath(
        polygon([
          [x, top - 10],
          [x + w * 1.1, top],
          [x + w * 1.1, base + 5],
          [x + w * 0.15, base + 5],
          [x + w * 0.22, top + height * 0.6],
        ]),
        hue.dark,
      ) +
      fillPath(snow, peakColors[0], 0.95) +
      fillPath(
        polygon([
          [x, top - 10],
          [x + w, top + height * 0.3],
          [x + w * 0.5, top + height * 0.45],
          [x + w * 0.22, top + height * 0.34],
          [x + w * 0.06, top + height * 0.46],
        ]),
        peakColors[1],
        0.9,
      ),
  );
}

/** Draws a round tree that stands on (0, 0). It is 100 px tall. */
export function drawTree(hue: Hue = hues.leaf, hasOutline = true): string {
  const crown = closedCurve(
    '0,-105 23,-98 33,-82 43,-64 34,-42 15,-31 -3,-35 -21,-31 -38,-44 -44,-65 -33,-84 -21,-99',
  );
  return (
    drawShadedShape(polygon('-7,0 -5,-40 5,-40 7,0', 2), hues.wood, {
      shadeWidth: 4,
      highlightWidth: 0,
      line: hasOutline,
    }) +
    drawShadedShape(crown, hue, {
      shadeWidth: 13,
      highlightWidth: 5,
      line: hasOutline,
      innerDrawing:
        fillPath(ellipse(-14, -78, 9, 7), hue.light, 0.6) +
        fillPath(ellipse(-26, -61, 5, 4), hue.light, 0.5) +
        strokePath('M-16 -49C-13 -57 -5 -59 1 -54M10 -66C14 -73 22 -73 27 -67', hue.dark, 4),
    })
  );
}

export function drawPine(hue: Hue = hues.leaf, hasOutline = true): string {
  const drawTier = (y: number, w: number): string =>
    drawShadedShape(
      closedCurve(
        [
          [0, y - 34],
          [w, y],
          [0, y + 7],
          [-w, y],
        ]
          .map(([x, v]) => `${x},${v}!`)
          .join(' '),
      ),
      hue,
      { shadeWidth: 8, highlightWidth: 3, line: hasOutline },
    );
  return (
    drawShadedShape(polygon('-6,0 -5,-22 5,-22 6,0', 1), hues.wood, {
      shadeWidth: 3,
      highlightWidth: 0,
      line: hasOutline,
    }) +
    drawTier(-20, 30) +
    drawTier(-44, 25) +
    drawTier(-68, 18)
  );
}

export function drawBush(hue: Hue = hues.green): string {
  return drawShadedShape(
    closedCurve('-42,3 -53,-11 -44,-27 -30,-29 -20,-46 3,-51 20,-38 38,-36 52,-17 43,2 22,6 0,3 -20,7'),
    hue,
    {
      shadeWidth: 9,
      highlightWidth: 4,
      innerDrawing:
        strokePath('M-26 -8C-24 -16 -16 -19 -9 -15M10 -20C14 -27 22 -28 28 -23', hue.dark, 4) +
        fillPath(ellipse(-8, -34, 8, 5), hue.light, 0.7) +
        fillPath(ellipse(-34, -17, 5, 3.5), hue.light, 0.6),
    },
  );
}

export function drawRock(hue: Hue = hues.grey): string {
  const plane = (points: string, color: string): string => fillPath(polygon(points), color);
  return drawShadedShape(polygon('-42,2 -46,-12 -27,-35 4,-43 30,-28 45,-6 41,4 10,7 -22,6', 5), hue, {
    shadeWidth: 0,
    highlightWidth: 0,
    innerDrawing:
      plane('-50,-10 -27,-37 6,-46 14,-26 -14,-19 -30,-4', hue.light) +
      plane('14,-26 36,-34 60,0 50,20 20,20 26,-4', hue.dark) +
      strokePath('M-8 6L-4 -4L-10 -10', hue.dark, 3.5),
  });
}

export function drawFlower(petalHue: Hue): string {
  return (
    strokePath('M0 0L0 -22', INK_COLOR, 7) +
    strokePath('M0 0L0 -22', hues.leaf.base, 3) +
    [0, 72, 144, 216, 288]
      .map(
        (a) =>
          `<g transform="translate(0 -26) rotate(${a})">${drawShadedShape(ellipse(0, -9, 6.5, 7.5), petalHue, { shadeWidth: 2, highlightWidth: 0 })}</g>`,
      )
      .join('') +
    fillPath(ellipse(0, -26, 5.5), hues.yellow.base)
  );
}

/** Draws a tuft of grass that stands on (0, 0). */
export function drawGrassTuft(hue: Hue = hues.green): string {
  const d = closedCurve('-16,2! -22,-14! -9,-6 -6,-26! 2,-8 12,-22! 12,-5 22,-12! 16,2! 0,5', 0.3);
  return fillPath(d, hue.dark) + fillPath(translatePath(d, -2, -1), hue.light, 0.35);
}

/** Draws a small, distant castle that stands on (0, 0). */
export function drawCastle(wall: Hue = hues.cream, roof: Hue = hues.red): string {
  const tower = (x: number, w: number, h: number): string =>
    fillPath(box(x - w / 2, -h, w, h), wall.base) +
    fillPath(box(x + w * 0.1, -h, w * 0.4, h), wall.dark) +
    fillPath(
      polygon(
        [
          [x - w * 0.75, -h],
          [x, -h - w * 1.5],
          [x + w * 0.75, -h],
        ],
        1,
      ),
      roof.base,
    ) +
    fillPath(
      polygon(
        [
          [x + w * 0.1, -h],
          [x, -h - w * 1.5],
          [x + w * 0.75, -h],
        ],
        1,
      ),
      roof.dark,
    ) +
    fillPath(box(x - w * 0.14, -h + w * 0.35, w * 0.28, w * 0.45, w * 0.12), hues.night.base);
  return (
    tower(-24, 17, 46) +
    tower(24, 17, 40) +
    fillPath(box(-26, -27, 52, 27), wall.base) +
    fillPath(box(4, -27, 22, 27), wall.dark) +
    tower(0, 22, 62) +
    fillPath(closedCurve('-7,0! -7,-12 0,-17 7,-12 7,0!'), hues.wood.dark)
  );
}
