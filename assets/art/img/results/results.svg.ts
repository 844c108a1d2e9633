import { dragonColors, drawDragonHead } from '../../style/dragon';
import {
  createPicture,
  drawGlow,
  drawHighlight,
  drawShadedShape,
  drawThickLine,
  fillPath,
  fillWithGradient,
  place,
  strokePath,
} from '../../style/draw';
import { drawHero } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { drawTrophy } from '../../style/money';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';
import { symbolPainters } from '../../style/symbols';
import { drawHeldSword } from '../../style/weapons';
import { drawZombieHead, zombieAppearances } from '../../style/zombie';

/** Draws a wide ribbon for the title of a result screen, without the text. */
function drawResultRibbon(width: number, height: number, hue: Hue, decoration: string): string {
  const [centerX, y] = [width / 2, height * 0.3];
  const halfWidth = width / 2 - 62;
  const ribbonHeight = height * 0.54;
  const drawRibbonEnd = (side: 1 | -1): string =>
    drawShadedShape(
      polygon(
        [
          [centerX + side * (halfWidth - 30), y + 24],
          [centerX + side * (halfWidth + 56), y + 20],
          [centerX + side * (halfWidth + 34), y + 24 + ribbonHeight * 0.46],
          [centerX + side * (halfWidth + 56), y + ribbonHeight + 18],
          [centerX + side * (halfWidth - 30), y + ribbonHeight + 18],
        ],
        4,
      ),
      { light: hue.base, base: hue.dark, dark: INK_COLOR },
      { shadeWidth: 0, highlightWidth: 3 },
    );
  const front = closedCurve(
    [
      [centerX - halfWidth, y + 8],
      [centerX, y - 6],
      [centerX + halfWidth, y + 8],
      [centerX + halfWidth, y + ribbonHeight + 6],
      [centerX, y + ribbonHeight - 8],
      [centerX - halfWidth, y + ribbonHeight + 6],
    ]
      .map(([px, py], i) => `${px},${py}${i % 3 === 1 ? '' : '!'}`)
      .join(' '),
    0.34,
  );
  const gloss = closedCurve(
    [
      [centerX - halfWidth, y + 16],
      [centerX, y + 2],
      [centerX + halfWidth, y + 16],
      [centerX + halfWidth, y + ribbonHeight * 0.42],
      [centerX, y + ribbonHeight * 0.3],
      [centerX - halfWidth, y + ribbonHeight * 0.42],
    ]
      .map(([px, py], i) => `${px},${py}${i % 3 === 1 ? '' : '!'}`)
      .join(' '),
    0.34,
  );
  return (
    drawRibbonEnd(-1) +
    drawRibbonEnd(1) +
    drawShadedShape(front, hue, {
      shadeWidth: 9,
      highlightWidth: 5,
      innerDrawing: fillPath(gloss, hue.light, 0.5),
    }) +
    decoration
  );
}

const drawStars = (x: number, y: number, hue: Hue): string =>
  [
    [-58, 10, 22],
    [58, 10, 22],
    [0, 0, 32],
  ]
    .map(([dx, dy, r]) =>
      drawShadedShape(star(x + dx!, y + dy!, r!, r! * 0.5, 5, -90 + dx! / 4, 4), hue, {
        shadeWidth: 6,
        highlightWidth: 4,
      }),
    )
    .join('');

const cheeringHeroDrawing =
  drawGlow(200, 150, 148, [
    [0, '#fff2b0', 1],
    [0.6, '#ffcb2e', 0.5],
    [1, '#ffcb2e', 0],
  ]) +
  Array.from({ length: 14 }, (_, i) => {
    const ray = polygon('200,150 184,2 216,2');
    const light = fillWithGradient(
      ray,
      [0, 2, 0, 150],
      [
        [0, '#fff6c9', 0],
        [0.5, '#fff6c9', 0.75],
      ],
    );
    return `<g transform="rotate(${(i * 360) / 14} 200 150)">${light}</g>`;
  }).join('') +
  place(206, 286, 1.46, () =>
    drawHero(heroAppearances.shuai, {
      mood: 'happy',
      hasCape: true,
      left: 140,
      right: -118,
      heldItemDrawing: drawHeldSword(),
      heldItemAngle: 146,
    }),
  ) +
  place(322, 240, 0.95, drawTrophy) +
  (
    [
      [60, 70, 'yellow'],
      [350, 60, 'pink'],
      [84, 190, 'blue'],
      [300, 30, 'green'],
    ] as const
  )
    .map(([x, y, name]) =>
      drawShadedShape(star(x, y, 14, 7, 5, -80, 2), hues[name], { shadeWidth: 3, highlightWidth: 2 }),
    )
    .join('');

/** Draws the defeated hero with the winner behind him. `centerX` is the x coordinate of the group's centre. */
const drawDefeatScene = (winnerDrawing: string, centerX = 200): string =>
  drawGlow(centerX, 170, 140, [
    [0, '#8f9ad0', 0.8],
    [1, '#8f9ad0', 0],
  ]) +
  winnerDrawing +
  fillPath(ellipse(150, 276, 96, 14), INK_COLOR, 0.3) +
  place(150, 278, 1.2, () =>
    drawHero(heroAppearances.shuai, { mood: 'sad', left: 30, right: -30, head: 8 }),
  ) +
  [-34, 0, 34].map((x, i) => place(150 + x, 96 - (i % 2) * 14, 0.5, symbolPainters.star, i * 20)).join('');

const attackingDragonDrawing =
  drawThickLine('340,130 430,134 468,200 436,350', hues.red, 64) +
  place(318, 128, 1.18, () => drawDragonHead(dragonColors.red, true), 6, true);
const attackingZombiesDrawing =
  place(340, 200, 1.15, () => drawZombieHead(zombieAppearances.bucket), 8) +
  place(48, 200, 1.2, () => drawZombieHead(zombieAppearances.courier), -8, true) +
  place(268, 128, 1.8, () => drawZombieHead(zombieAppearances.king), 4);

/** Draws a plate for a short text, with notches at both ends. */
const label = (width: number, height: number, hue: Hue): string =>
  drawShadedShape(
    polygon(
      [
        [4, 4],
        [width - 4, 4],
        [width - 18, height / 2],
        [width - 4, height - 4],
        [4, height - 4],
        [18, height / 2],
      ],
      5,
    ),
    hue,
    { shadeWidth: 6, highlightWidth: 4 },
  );

const demonHue: Hue = { light: '#c2405a', base: '#8f1f3f', dark: '#5a1030' };
const drawHorn = (x: number, side: 1 | -1): string =>
  drawShadedShape(
    closedCurve(
      [
        [x, 30],
        [x + side * 26, 2],
        [x + side * 40, 14],
        [x + side * 22, 54],
      ]
        .map((p, i) => p.join(',') + (i === 1 ? '!' : ''))
        .join(' '),
    ),
    hues.cream,
    { shadeWidth: 5, highlightWidth: 3 },
  );

const createStoneWallPicture = (hue: Hue): string => {
  const bricks = Array.from({ length: 12 }, (_, i) => {
    const row = Math.floor(i / 2);
    return (
      drawShadedShape(box((i % 2) * 98 + (row % 2 ? -48 : 2), row * 43 + 2, 96, 41, 8), hue, {
        shadeWidth: 6,
        highlightWidth: 4,
      }) +
      (row % 2 && i % 2
        ? drawShadedShape(box(148, row * 43 + 2, 96, 41, 8), hue, { shadeWidth: 6, highlightWidth: 4 })
        : '')
    );
  }).join('');
  return createPicture(200, 260, fillPath(box(0, 0, 200, 260), hue.dark) + bricks, {
    border: { left: 50, right: 50, top: 45, bottom: 45 },
  });
};

export default {
  'img/common/img_slbt': createPicture(
    600,
    160,
    drawResultRibbon(600, 160, hues.yellow, drawStars(300, 36, hues.orange)),
  ),
  'img/common/img_sbbt': createPicture(
    600,
    160,
    drawResultRibbon(
      600,
      160,
      { light: '#b7c4e6', base: '#7f90bd', dark: '#566594' },
      drawStars(300, 36, hues.grey),
    ),
  ),
  'img/ModeTKnife/title_win': createPicture(
    560,
    180,
    drawResultRibbon(560, 180, hues.orange, drawStars(280, 44, hues.yellow)),
  ),
  'img/ModeTKnife/title_lose': createPicture(
    560,
    180,
    drawResultRibbon(
      560,
      180,
      { light: '#b7c4e6', base: '#7f90bd', dark: '#566594' },
      drawStars(280, 44, hues.steel),
    ),
  ),
  'img/ModeChains/ui/img_sl': createPicture(400, 300, cheeringHeroDrawing),
  'img/ModeChains/ui/img_sb': createPicture(500, 330, drawDefeatScene(attackingDragonDrawing, 250)),
  // After a defeat, this dragon is displayed at the far end of the progress bar, to show how close the hero was to
  // victory.
  'img/ModeChains/ui/quarry': createPicture(
    110,
    100,
    place(52, 52, 0.42, () => drawDragonHead(dragonColors.red, true), 8, true),
  ),
  'img/ModeBackpackHero/img_sb': createPicture(400, 300, drawDefeatScene(attackingZombiesDrawing)),
  /** The defeated hero without the winner behind him, for the result screens of mini-games. */
  'img/results/beaten': createPicture(300, 300, drawDefeatScene('', 150)),
  'img/ModeChains/ui/img_btembx': createPicture(
    500,
    110,
    drawHorn(46, -1) +
      drawHorn(454, 1) +
      drawShadedShape(polygon('30,14 470,14 488,58 460,102 40,102 12,58', 8), demonHue, {
        shadeWidth: 9,
        highlightWidth: 4,
      }) +
      strokePath(polygon('42,26 458,26 472,58 450,90 50,90 28,58', 6), hues.yellow.dark, 3) +
      drawHighlight(60, 24, 16, 4, 0, 0.5),
  ),
  'img/ModeChains/game/wall': createStoneWallPicture(hues.grey),
  'img/ModeChains/game/wall1': createStoneWallPicture(hues.wood),
  'img/ModeBulletsRebound/img_wzbt01': createPicture(180, 50, label(180, 50, hues.teal)),
  'img/ModeBulletsRebound/img_wzbt02': createPicture(180, 50, label(180, 50, hues.orange)),
  'plorx_qiv/level/cw': createPicture(
    160,
    160,
    place(
      80,
      80,
      1,
      () =>
        strokePath('M-44 -44L44 44M44 -44L-44 44', INK_COLOR, 40) +
        strokePath('M-44 -44L44 44M44 -44L-44 44', hues.red.base, 28) +
        strokePath('M-44 -49L-10 -15', hues.red.light, 7),
    ),
  ),
  'plorx_qiv/level/dg': createPicture(
    160,
    160,
    place(
      80,
      80,
      1,
      () =>
        strokePath('M-52 4L-16 40L52 -38', INK_COLOR, 40) +
        strokePath('M-52 4L-16 40L52 -38', hues.green.base, 28) +
        strokePath('M-52 -1L-22 29', hues.green.light, 7),
    ),
  ),
};
