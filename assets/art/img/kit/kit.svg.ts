import {
  clip,
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  line,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, translatePath } from '../../style/path';
import { createBarFillPicture, createButtonPicture, drawRaisedPlate } from '../../style/widgets';

/** Creates the background of a pop-up, with warm paper in a strong frame that has a thick lower edge. */
function createPanelPicture(frame: Hue): string {
  const whole = box(2, 2, 136, 140, 38);
  const face = box(2, 2, 136, 131, 38);
  const paper = box(16, 16, 108, 104, 24);
  return createPicture(
    140,
    144,
    fillPath(whole, frame.dark) +
      clip(face, fillPath(face, frame.light) + fillPath(translatePath(face, 3, 5), frame.base)) +
      fillPath(box(14, 14, 112, 110, 26), frame.dark) +
      fillPath(paper, hues.cream.base) +
      clip(paper, fillPath(box(16, 16, 108, 7), hues.cream.dark, 0.8)) +
      drawHighlight(25, 11, 9, 3.2, -28) +
      strokePath(whole),
    { border: { left: 44, right: 44, top: 44, bottom: 48 } },
  );
}

function drawRibbon(hue: Hue): string {
  const tail = (x: number, flip: number): string =>
    drawShadedShape(
      polygon(
        [
          [x, 26],
          [x + 46 * flip, 26],
          [x + 46 * flip, 88],
          [x, 88],
          [x + 17 * flip, 57],
        ],
        4,
      ),
      {
        light: hue.base,
        base: hue.dark,
        dark: INK_COLOR,
      },
      { shadeWidth: 0, highlightWidth: 0 },
    );
  const front = closedCurve('30,10! 130,5 230,10! 230,74! 130,69 30,74!', 0.34);
  return (
    tail(4, 1) +
    tail(256, -1) +
    fillPath(polygon('30,74 50,74 50,88'), INK_COLOR) +
    fillPath(polygon('230,74 210,74 210,88'), INK_COLOR) +
    drawShadedShape(front, hue, {
      shadeWidth: 8,
      highlightWidth: 4,
      innerDrawing: fillPath(
        closedCurve('30,16! 130,11 230,16! 230,32! 130,27 30,32!', 0.34),
        hue.light,
        0.45,
      ),
    })
  );
}

const createBanner = (hue: Hue) =>
  createPicture(260, 92, drawRibbon(hue), { border: { left: 62, right: 62, top: 40, bottom: 40 } });

const chevronOutline = polygon('14,34 44,8 52,18 52,50 44,60', 8);

function arrow(hue: Hue): string {
  return (
    drawShadedShape(chevronOutline, hue, { shadeWidth: 7, highlightWidth: 4 }) +
    drawHighlight(33, 26, 7, 3, -42)
  );
}

const cross = (size: number, width: number): string => {
  const a = size / 2 - width / 2;
  const b = size / 2 + width / 2;
  const end = size;
  return polygon(
    [
      [a, 0],
      [b, 0],
      [b, a],
      [end, a],
      [end, b],
      [b, b],
      [b, end],
      [a, end],
      [a, b],
      [0, b],
      [0, a],
      [a, a],
    ],
    width * 0.32,
  );
};

const padlockSymbol =
  strokePath('M18 30L18 22C18 4 46 4 46 22L46 30', INK_COLOR, 16) +
  strokePath('M18 30L18 22C18 4 46 4 46 22L46 30', hues.steel.base, 8) +
  drawShadedShape(box(7, 28, 50, 38, 11), hues.yellow, { shadeWidth: 7 }) +
  fillPath(ellipse(32, 44, 5.5), INK_COLOR) +
  fillPath(polygon('29,45 35,45 37,57 27,57', 2), INK_COLOR);

/** Loading indicator with ten petals in a circle. Each petal is more opaque than the one before. */
const loadingSpinner = Array.from({ length: 10 }, (_, i) => {
  const petal = box(44, 6, 12, 26, 6);
  return `<g transform="rotate(${i * 36} 50 50)" opacity="${0.15 + i * 0.094}">${fillPath(petal, hues.white.light)}${strokePath(petal, INK_COLOR, 3)}</g>`;
}).join('');

const round = (hue: Hue, symbol: string): string =>
  drawShadedShape(ellipse(34, 34, 31), hue, { shadeWidth: 7, highlightWidth: 4 }) + symbol;

const drawRecessedBox = (width: number, height: number, radius: number, hue: Hue): string => {
  const d = box(2, 2, width - 4, height - 4, radius);
  return (
    clip(d, fillPath(d, hue.base) + fillPath(box(0, 0, width, 8), hue.dark)) + strokePath(d, hue.dark, 3)
  );
};

const tab = (): string => {
  const d = box(2, 2, 92, 130, 24);
  return (
    clip(d, fillPath(d, hues.yellow.light) + fillPath(translatePath(d, 3, 5), hues.yellow.base)) +
    drawHighlight(17, 15, 8, 3, -38) +
    strokePath(d)
  );
};

/**
 * Draws the main button of a page. It has a richer gold than the other buttons, a bright rim and a thicker lower edge.
 */
function drawMainButton(width: number, height: number): string {
  const [radius, lowerEdgeHeight] = [34, 14];
  const whole = box(2, 2, width - 4, height - 4, radius);
  const face = box(2, 2, width - 4, height - 4 - lowerEdgeHeight, radius);
  const inner = box(9, 9, width - 18, height - 18 - lowerEdgeHeight, radius - 7);
  return (
    fillPath(whole, '#c4510f') +
    fillPath(face, '#fff6c4') +
    clip(
      inner,
      fillWithGradient(
        inner,
        [0, 9, 0, height - lowerEdgeHeight],
        [
          [0, '#ffe14a'],
          [0.5, '#ffc020'],
          [1, '#ff9423'],
        ],
      ) +
        fillPath(box(9, 9, width - 18, (height - lowerEdgeHeight) * 0.4, 24), '#fff3a0', 0.55) +
        fillPath(box(9, height - lowerEdgeHeight - 16, width - 18, 9), '#ff7f1c', 0.5),
    ) +
    fillPath(box(24, 16, 22, 7, 3.5), '#ffffff', 0.95) +
    fillPath(box(52, 16, 8, 7, 3.5), '#ffffff', 0.95) +
    strokePath(whole)
  );
}

/**
 * Draws the background of a page title, with a golden stud at each end. It is raised, so that it doesn't look like an
 * empty progress bar.
 */
function drawTitlePlate(width: number, height: number, hue: Hue): string {
  const drawStud = (x: number): string =>
    place(x, height / 2 - 3, 1, () =>
      withPenWidth(3, () =>
        drawShadedShape(polygon('0,-11 11,0 0,11 -11,0', 3), hues.yellow, {
          shadeWidth: 4,
          highlightWidth: 3,
        }),
      ),
    );
  const whole = box(2, 2, width - 4, height - 4, 18);
  const face = box(2, 2, width - 4, height - 11, 18);
  return (
    fillPath(whole, hue.dark) +
    clip(face, fillPath(face, hue.base) + fillPath(box(9, 8, width - 18, height * 0.32, 9), hue.light, 0.6)) +
    strokePath(whole) +
    drawStud(30) +
    drawStud(width - 30)
  );
}

const folder = 'img/kit/';

/** Basic elements from which all views are built. */
export default {
  [`${folder}white`]: createPicture(8, 8, fillPath(box(0, 0, 8, 8), '#ffffff')),
  /** Gradient that is transparent at the top and opaque at the bottom. */
  [`${folder}fade`]: createPicture(
    8,
    64,
    fillWithGradient(
      box(0, 0, 8, 64),
      [0, 0, 0, 64],
      [
        [0, '#ffffff', 0],
        [1, '#ffffff', 1],
      ],
    ),
  ),
  [`${folder}panel`]: createPanelPicture(hues.blue),
  [`${folder}panel_gold`]: createPanelPicture(hues.yellow),
  [`${folder}inner`]: createPicture(
    72,
    72,
    drawRecessedBox(72, 72, 20, { light: '#fff', base: '#f8dcae', dark: '#dfb47c' }),
    {
      border: 26,
    },
  ),
  [`${folder}card`]: createPicture(
    80,
    84,
    drawRaisedPlate(80, 84, { light: '#ffffff', base: '#fff6e2', dark: '#d9a86e' }, 20, 7),
    {
      border: { left: 42, right: 24, top: 34, bottom: 30 },
    },
  ),
  [`${folder}card_gold`]: createPicture(
    80,
    84,
    drawRaisedPlate(80, 84, { light: '#fff8d6', base: '#ffe48f', dark: '#d99a2e' }, 20, 7),
    {
      border: { left: 42, right: 24, top: 34, bottom: 30 },
    },
  ),
  [`${folder}title`]: createBanner(hues.orange),
  [`${folder}title_red`]: createBanner(hues.red),
  [`${folder}title_blue`]: createBanner(hues.blue),
  [`${folder}btn_yellow`]: createButtonPicture(hues.yellow),
  [`${folder}heading`]: createPicture(
    140,
    52,
    drawTitlePlate(140, 52, { light: '#a99bff', base: '#7059d6', dark: '#4630a0' }),
    {
      border: { left: 56, right: 56, top: 25, bottom: 25 },
    },
  ),
  [`${folder}btn_start`]: createPicture(140, 134, drawMainButton(140, 134), {
    border: { left: 64, right: 42, top: 64, bottom: 64 },
  }),
  [`${folder}btn_green`]: createButtonPicture(hues.green),
  [`${folder}btn_blue`]: createButtonPicture(hues.blue),
  [`${folder}btn_red`]: createButtonPicture(hues.red),
  [`${folder}btn_dark`]: createButtonPicture({ light: '#4f4175', base: '#32254f', dark: '#1d1333' }),
  [`${folder}price`]: createPicture(
    60,
    48,
    fillPath(box(0, 0, 60, 48, 22), INK_COLOR, 0.62) + fillPath(box(14, 5, 32, 3, 1.5), '#fff', 0.18),
    {
      border: { left: 24, right: 24, top: 22, bottom: 22 },
    },
  ),
  [`${folder}bar_back`]: createPicture(
    48,
    32,
    clip(
      box(1, 1, 46, 30, 15),
      fillPath(box(0, 0, 48, 32), '#4a3768') + fillPath(box(0, 0, 48, 9), INK_COLOR),
    ) + strokePath(box(2, 2, 44, 28, 14)),
    { border: { left: 18, right: 18, top: 15, bottom: 15 } },
  ),
  [`${folder}bar_yellow`]: createBarFillPicture(hues.yellow),
  [`${folder}bar_green`]: createBarFillPicture(hues.green),
  [`${folder}bar_red`]: createBarFillPicture(hues.red),
  [`${folder}tab_on`]: createPicture(96, 134, tab(), {
    border: { left: 34, right: 30, top: 34, bottom: 30 },
  }),
  [`${folder}input`]: createPicture(
    64,
    64,
    drawRecessedBox(64, 64, 16, { light: '#fff', base: '#ffffff', dark: '#c9b79c' }),
    {
      border: 22,
    },
  ),
  [`${folder}bubble`]: createPicture(
    96,
    78,
    drawShadedShape(
      polygon('4,4 92,4 92,58 54,58 40,74 36,58 4,58', 20),
      { light: '#ffffff', base: '#ffffff', dark: '#dfe3f5' },
      { shadeWidth: 6, highlightWidth: 0 },
    ),
    { border: { left: 58, right: 26, top: 28, bottom: 46 } },
  ),
  [`${folder}toast`]: createPicture(
    84,
    76,
    fillPath(box(0, 0, 84, 76, 36), INK_COLOR) + strokePath(box(5, 5, 74, 66, 31), hues.night.base, 3),
    { border: { left: 38, right: 38, top: 36, bottom: 36 } },
  ),
  /** Recessed field for questions. White text on violet looks friendlier than on black. */
  [`${folder}question`]: createPicture(
    72,
    72,
    drawRecessedBox(72, 72, 22, { light: '#fff', base: '#7765d6', dark: '#5540ae' }),
    {
      border: 28,
    },
  ),
  /** Recessed dark field for white text. */
  [`${folder}well`]: createPicture(
    72,
    72,
    clip(
      box(2, 2, 68, 68, 18),
      fillPath(box(0, 0, 72, 72), '#4d3a75') +
        fillPath(box(0, 0, 72, 15), '#33234f') +
        fillPath(box(0, 0, 9, 72), '#3d2c5e'),
    ) + strokePath(box(2, 2, 68, 68, 18), INK_COLOR, 4),
    { border: 24 },
  ),
  [`${folder}close`]: createPicture(
    68,
    68,
    round(
      hues.red,
      `<g transform="translate(34 33) rotate(45) translate(-16 -16)">${strokePath(cross(32, 10), INK_COLOR, 6)}${fillPath(cross(32, 10), '#fff')}</g>`,
    ),
  ),
  [`${folder}dot`]: createPicture(
    30,
    30,
    withPenWidth(3.5, () =>
      drawShadedShape(ellipse(15, 15, 12), hues.red, { shadeWidth: 4, highlightWidth: 2 }),
    ) + drawHighlight(11, 10, 3.4, 2.2),
  ),
  [`${folder}spinner`]: createPicture(100, 100, loadingSpinner),
  [`${folder}check_box`]: createPicture(
    52,
    52,
    drawRecessedBox(52, 52, 13, { light: '#fff', base: '#fff8ea', dark: '#b98a5a' }),
    {
      border: 18,
    },
  ),
  [`${folder}check_tick`]: createPicture(
    52,
    52,
    strokePath('M12 27L23 38L43 12', INK_COLOR, 17) +
      strokePath('M12 27L23 38L43 12', hues.green.base, 9) +
      line('13,25 23,35', hues.green.light, 3),
  ),
  [`${folder}arrow_left`]: createPicture(68, 68, arrow(hues.yellow)),
  [`${folder}arrow_right`]: createPicture(
    68,
    68,
    `<g transform="translate(68 0) scale(-1 1)">${arrow(hues.yellow)}</g>`,
  ),
  [`${folder}lock`]: createPicture(64, 70, padlockSymbol),
  [`${folder}plus`]: createPicture(
    44,
    44,
    withPenWidth(3.5, () =>
      drawShadedShape(box(3, 3, 38, 38, 12), hues.green, { shadeWidth: 5, highlightWidth: 3 }),
    ) +
      `<g transform="translate(12 12)">${strokePath(cross(20, 7), INK_COLOR, 4)}${fillPath(cross(20, 7), '#fff')}</g>`,
  ),
};
