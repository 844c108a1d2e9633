import {
  clip,
  createPicture,
  drawGlow,
  drawHighlight,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, type HueName, hues, INK_COLOR, upgradedBulletHues } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';

/** Colours available for the glow, the rays, the ring and the star in celebration effects. */
const effectHueNames: HueName[] = ['white', 'yellow', 'blue', 'purple', 'green', 'red'];

const picturesByPath: Record<string, string> = {};
const draw = (name: string, width: number, height: number, art: () => string, scale?: number): void => {
  picturesByPath[`img/fx/${name}`] = createPicture(width, height, place(width / 2, height / 2, 1, art), {
    scale,
  });
};

const drawLightRays = (hue: Hue): string =>
  Array.from({ length: 14 }, (_, i) => {
    const reach = i % 2 ? 70 : 98;
    const halfWidth = i % 2 ? 7 : 11;
    const ray = polygon([
      [-halfWidth, -reach],
      [halfWidth, -reach],
      [0, 0],
    ]);
    const light = fillWithGradient(
      ray,
      [0, -reach, 0, 0],
      [
        [0, hue.light, 0],
        [0.35, hue.base, 0.6],
        [1, hue.light, 0.95],
      ],
    );
    return `<g transform="rotate(${(i * 360) / 14})">${light}</g>`;
  }).join('') +
  drawGlow(0, 0, 52, [
    [0, '#ffffff', 0.95],
    [0.4, hue.light, 0.6],
    [1, hue.light, 0],
  ]);

/** Draws a ring of light that is sharp on the outside and fades inwards. */
const drawLightRing = (hue: Hue): string =>
  drawGlow(0, 0, 78, [
    [0, hue.base, 0],
    [0.62, hue.base, 0],
    [0.84, hue.base, 0.75],
    [0.93, '#ffffff', 1],
    [0.97, hue.light, 0.9],
    [1, hue.light, 0],
  ]);

for (const name of effectHueNames) {
  const hue = hues[name];
  draw(
    `glow_${name}`,
    200,
    200,
    () =>
      drawGlow(0, 0, 100, [
        [0, hue.light, 0.95],
        [0.4, hue.base, 0.6],
        [1, hue.base, 0],
      ]),
    0.75,
  );
  draw(`rays_${name}`, 200, 200, () => drawLightRays(hue), 0.75);
  draw(`ring_${name}`, 160, 160, () => drawLightRing(hue), 0.75);
  draw(
    `star_${name}`,
    44,
    44,
    () =>
      fillPath(star(0, 1, 19, 9, 5, -90, 3), hue.base) + fillPath(star(0, 1, 12, 6, 5, -90, 2), hue.light),
  );
}

/** Draws a puff of smoke or fire. It has no outline, so that several puffs blend into one cloud. */
const drawSmokePuff = (light: string, dark: string): string => {
  const drawLobes = (dx: number, dy: number, inset: number): string =>
    (
      [
        [0, 0, 18],
        [-12, 6, 15],
        [-9, -12, 11],
        [9, -9, 17],
        [17, 8, 9],
        [3, 13, 14],
      ] as const
    )
      .map(([x, y, r]) => ellipse(x + dx, y + dy, r - inset))
      .map((d) => fillPath(d, inset ? light : dark))
      .join('');
  return drawLobes(0, 2, 0) + drawLobes(-1.5, -1, 3);
};

/** Draws the crescent-shaped trail of a swinging blade, with the hollow side down. */
const drawSwingTrail = (): string => {
  const trailOutline = closedCurve(
    '-284,92! -236,-62 -112,-152 0,-172 112,-152 236,-62 284,92! 190,-22 92,-76 0,-90 -92,-76 -190,-22',
    0.34,
  );
  const edge = closedCurve(
    '-284,92! -236,-62 -112,-152 0,-172 112,-152 236,-62 284,92! 212,-44 104,-116 0,-134 -104,-116 -212,-44',
    0.34,
  );
  return (
    fillWithGradient(
      trailOutline,
      [0, -172, 0, -60],
      [
        [0, hues.ice.base, 0.95],
        [1, hues.blue.base, 0.35],
      ],
    ) + fillPath(edge, '#ffffff', 0.95)
  );
};

const drawShieldBubble = (): string =>
  drawGlow(0, 0, 98, [
    [0, hues.ice.base, 0],
    [0.7, hues.ice.base, 0.16],
    [0.95, hues.ice.base, 0.75],
    [1, hues.ice.light, 0.9],
  ]) +
  strokePath(ellipse(0, 0, 94), '#ffffff', 5) +
  drawHighlight(-48, -54, 24, 10, -42, 0.9) +
  drawHighlight(-70, -22, 8, 5, -60, 0.9);

const drawMagicCircle = (): string =>
  strokePath(ellipse(0, 0, 72), hues.purple.base, 9) +
  strokePath(ellipse(0, 0, 72), hues.purple.light, 3) +
  strokePath(ellipse(0, 0, 46), hues.purple.base, 6) +
  strokePath(star(0, 0, 68, 52, 4, -90), hues.pink.base, 5) +
  strokePath(star(0, 0, 68, 52, 4, -45), hues.pink.base, 5);

const drawTombstone = (): string =>
  drawShadedShape(closedCurve('-40,58! -42,-24 -26,-54 0,-62 26,-54 42,-24 40,58!'), hues.grey, {
    shadeWidth: 11,
    highlightWidth: 5,
  }) +
  strokePath('M-18 -28L18 -28M-22 -10L22 -10M-14 8L14 8', hues.grey.dark, 7) +
  drawShadedShape(closedCurve('-58,66! -56,52 -30,46 0,50 30,46 56,52 58,66!'), hues.leaf, {
    shadeWidth: 5,
    highlightWidth: 3,
  });

/** Returns the outline of a starburst, which has pointed tips of uneven length and round hollows between them. */
const getStarburstOutline = (size: number, turn: number): string => {
  const tips = [1, 0.84, 0.96, 0.8, 1, 0.88, 0.94, 0.82, 0.98, 0.86];
  const points = tips.flatMap((tip, i) => {
    const at = (part: number, reach: number): string => {
      const angle = ((i + part) * 2 * Math.PI) / tips.length + turn;
      return `${Math.round(Math.cos(angle) * reach)},${Math.round(Math.sin(angle) * reach)}`;
    };
    return [`${at(0, size * tip)}!`, at(0.5, size * 0.6)];
  });
  return closedCurve(points.join(' '), 0.3);
};

const drawExplosion = (): string =>
  drawShadedShape(getStarburstOutline(95, 0.1), hues.red, { shadeWidth: 0, highlightWidth: 0 }) +
  fillPath(getStarburstOutline(80, 0.16), hues.orange.base) +
  fillPath(getStarburstOutline(61, 0.3), hues.yellow.base) +
  fillPath(getStarburstOutline(40, 0.1), '#ffffff');

/** Draws the flash of a hit, with long, thin spikes around a white core. */
const drawHitFlash = (hue: Hue): string => {
  const tips = (reach: number, turn: number): string => star(0, 0, reach, reach * 0.26, 4, turn, 1);
  return (
    fillPath(tips(56, -52), hue.dark, 0.9) +
    fillPath(tips(78, -90), hue.dark, 0.9) +
    fillPath(tips(46, -52), hue.base) +
    fillPath(tips(66, -90), hue.base) +
    fillPath(ellipse(0, 0, 24), hue.light) +
    fillPath(tips(50, -90), '#ffffff') +
    fillPath(ellipse(0, 0, 17), '#ffffff')
  );
};

const drawFlame = (): string =>
  drawShadedShape(closedCurve('0,-66! 22,-30 34,4 26,44 0,58 -26,44 -34,4 -18,-18 -10,-40'), hues.orange, {
    shadeWidth: 0,
    highlightWidth: 4,
  }) +
  fillPath(closedCurve('2,-32 14,-6 18,20 10,42 0,48 -12,42 -18,18 -8,-4'), hues.yellow.base) +
  fillPath(closedCurve('2,2 10,20 6,38 -2,42 -8,34 -8,20'), '#ffffff');

const arrow = (up: boolean): string =>
  place(
    0,
    0,
    1,
    () =>
      drawShadedShape(polygon('0,-44 40,0 18,0 18,42 -18,42 -18,0 -40,0', 6), up ? hues.green : hues.red, {
        shadeWidth: 8,
        highlightWidth: 5,
      }),
    up ? 0 : 180,
  );

const eggHues = [hues.white, hues.blue, hues.yellow];
const eggOutline = 'M-52 20C-52 -30 -26 -78 0 -78C26 -78 52 -30 52 20C52 56 30 78 0 78C-30 78 -52 56 -52 20Z';
const eggCrackPoints: [number, number][] = [
  [-70, 4],
  [-38, -8],
  [-24, 10],
  [-6, -10],
  [10, 10],
  [26, -8],
  [38, 6],
  [70, -4],
];
const drawEggHalf = (i: number, isTop: boolean): string => {
  const edge = isTop ? -120 : 120;
  const part = polygon([...eggCrackPoints, [70, edge], [-70, edge]]);
  const hue = eggHues[i];
  const inner = drawShadedShape(eggOutline, hue, {
    shadeWidth: 12,
    highlightWidth: 6,
    innerDrawing: [
      [-24, -36],
      [20, -46],
      [-6, 40],
      [28, 24],
      [-32, 24],
    ]
      .map(([x, y]) => fillPath(ellipse(x!, y!, 9), hue.dark, 0.5))
      .join(''),
  });
  return clip(
    part,
    inner +
      clip(eggOutline, strokePath(`M${eggCrackPoints.map((p) => p.join(' ')).join('L')}`, INK_COLOR, 7)),
  );
};

draw('puff', 64, 64, () => drawSmokePuff('#ffffff', hues.white.dark));
draw('smoke', 64, 64, () => drawSmokePuff(hues.grey.base, hues.grey.dark));
draw('fire', 64, 64, () => drawSmokePuff(hues.yellow.base, hues.orange.base));
draw(
  'flash',
  120,
  120,
  () =>
    drawGlow(0, 0, 60, [
      [0, '#ffffff', 1],
      [0.7, '#ffffff', 1],
      [1, hues.yellow.light, 0],
    ]),
  0.75,
);
draw('sweep', 600, 400, () => `<g transform="translate(0 50)">${drawSwingTrail()}</g>`, 0.75);
draw('bubble', 200, 200, drawShieldBubble);
draw('rune', 160, 160, drawMagicCircle);
draw('tombstone', 130, 140, drawTombstone);
draw('bang', 200, 200, drawExplosion);
for (const name of ['yellow', 'blue', 'purple', 'red'] as const) {
  draw(`clash_${name}`, 160, 160, () => drawHitFlash(hues[name]), 0.75);
}
draw('icicle', 24, 60, () =>
  withPenWidth(2.5, () =>
    drawShadedShape(polygon('0,-26 9,4 0,26 -9,4', 1), hues.blue, { shadeWidth: 0, highlightWidth: 4 }),
  ),
);
draw('flame', 90, 140, drawFlame);
draw('up', 100, 100, () => arrow(true));
draw('down', 100, 100, () => arrow(false));
draw(
  'spark',
  44,
  16,
  () =>
    fillPath(closedCurve('-21,0! -2,-7 21,0! -2,7'), hues.orange.base) +
    fillPath(closedCurve('-18,0! -2,-4 18,0! -2,4'), '#fff6b0'),
);
for (const i of [0, 1, 2]) {
  draw(`egg${i + 1}_top`, 120, 170, () => drawEggHalf(i, true));
  draw(`egg${i + 1}_bottom`, 120, 170, () => drawEggHalf(i, false));
}
draw(
  'beam',
  120,
  300,
  () =>
    fillPath(box(-44, -150, 88, 300, 30), hues.orange.base, 0.45) +
    fillPath(box(-30, -150, 60, 300, 24), hues.yellow.base, 0.8) +
    fillPath(box(-15, -150, 30, 300, 12), '#ffffff'),
  0.75,
);
const lightningOutline = polygon(
  '14,-210 -26,-96 2,-92 -30,2 -2,6 -18,208 34,-22 6,-28 30,-118 6,-120 34,-210',
);
draw(
  'lightning',
  110,
  430,
  () => strokePath(lightningOutline, hues.yellow.base, 22) + fillPath(lightningOutline, '#ffffff'),
  0.75,
);
draw('trail', 40, 100, () =>
  fillPath(closedCurve('0,50! -14,10 -10,-30 0,-44 10,-30 14,10'), hues.yellow.light, 0.8),
);
draw(
  'hand',
  110,
  130,
  () =>
    drawShadedShape(
      closedCurve(
        '-14,-58 -2,-62 8,-54 10,-14! 20,-20 30,-14 40,-10 48,2 46,34 34,56 -4,58 -24,42 -44,14 -42,2 -30,0 -18,14!',
        0.34,
      ),
      hues.white,
      { shadeWidth: 9, highlightWidth: 0 },
    ) +
    strokePath('M10 -14L11 6M26 -16L26 6M38 -10L38 8', INK_COLOR, 3.5) +
    drawShadedShape(box(-12, 52, 46, 14, 5), hues.blue, { shadeWidth: 4, highlightWidth: 2 }),
);

draw(
  'juice',
  40,
  40,
  () =>
    fillPath(closedCurve('0,-18! 10,0 12,10 0,18 -12,10 -10,0'), '#ffffff') +
    fillPath(ellipse(-4, 8, 3, 5), '#ffffff'),
);
draw('drop', 12, 50, () =>
  fillPath(closedCurve('0,24! -4,14 -2,-16 0,-24! 2,-16 4,14'), hues.ice.light, 0.8),
);
draw('flake', 30, 30, () =>
  drawGlow(0, 0, 14, [
    [0, '#ffffff', 1],
    [0.5, '#ffffff', 0.95],
    [1, '#ffffff', 0],
  ]),
);
draw('leaf', 34, 24, () =>
  withPenWidth(2.5, () =>
    drawShadedShape(closedCurve('-14,6! -4,-8 14,-6! 6,8'), hues.leaf, { shadeWidth: 3, highlightWidth: 2 }),
  ),
);

/**
 * Returns the outline of the flames behind a boosted bullet that flies straight. Spinning bullets use
 * `getFlameRingOutline` instead.
 */
const getFlameTrailOutline = (scale: number): string =>
  closedCurve(
    `0,${-74 * scale} ${34 * scale},${-52 * scale} ${42 * scale},${-14 * scale} ${34 * scale},${26 * scale} ${40 * scale},${62 * scale}! ${20 * scale},${44 * scale} ${4 * scale},${112 * scale}! ${-12 * scale},${52 * scale} ${-32 * scale},${80 * scale}! ${-34 * scale},${26 * scale} ${-42 * scale},${-14 * scale} ${-34 * scale},${-52 * scale}`,
    0.34,
  );
const getFlameRingOutline = (scale: number): string => getStarburstOutline(88 * scale, 0.1 + scale);
upgradedBulletHues.forEach((hue, i) => {
  const fire = (shape: (scale: number) => string, coreColor: string): string =>
    fillPath(shape(1), hue.base, 0.9) + fillPath(shape(0.82), hue.light) + fillPath(shape(0.64), coreColor);
  draw(`might_way${i + 1}`, 100, 240, () => fire(getFlameTrailOutline, '#ffffff'), 0.75);
  // The centre is dark, so that the spinning weapon remains visible.
  draw(`might_spin${i + 1}`, 180, 180, () => fire(getFlameRingOutline, hue.dark), 0.75);
});

/** Creates a layer of colour that covers the whole battlefield in bad weather. */
const createWeatherOverlay = (color: string): string =>
  createPicture(
    750,
    1700,
    fillPath(box(0, 0, 750, 1700), color, 0.28) +
      drawGlow(375, 850, 940, [
        [0, color, 0],
        [1, color, 0.5],
      ]),
    { excludeFromAtlas: true, scale: 0.25 },
  );
picturesByPath['img/map/mask_other'] = createWeatherOverlay(hues.night.dark);
picturesByPath['img/map/mask_ground01'] = createWeatherOverlay(INK_COLOR);
picturesByPath['img/map/mask_ground03'] = createWeatherOverlay(hues.blue.dark);

/** Lights, smoke and other parts of visual effects. Skeletons animate these pictures. */
export default picturesByPath;
