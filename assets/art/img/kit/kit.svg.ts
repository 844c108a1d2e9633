import { clip, fill, gradient, line, outline, picture, place, shine, toon, withPen } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon, shift } from '../../style/path';
import { barFill, button, slab } from '../../style/widgets';

/** Pop-up board: a strong frame with a thick lower lip around warm paper. */
function panel(frame: Hue): string {
  const whole = box(2, 2, 136, 140, 38);
  const face = box(2, 2, 136, 131, 38);
  const paper = box(16, 16, 108, 104, 24);
  return picture(
    140,
    144,
    fill(whole, frame.dark) +
      clip(face, fill(face, frame.light) + fill(shift(face, 3, 5), frame.base)) +
      fill(box(14, 14, 112, 110, 26), frame.dark) +
      fill(paper, hues.cream.base) +
      clip(paper, fill(box(16, 16, 108, 7), hues.cream.dark, 0.8)) +
      shine(25, 11, 9, 3.2, -28) +
      outline(whole),
    { border: { left: 44, right: 44, top: 44, bottom: 48 } },
  );
}

function ribbon(hue: Hue): string {
  const tail = (x: number, flip: number): string =>
    toon(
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
        dark: INK,
      },
      { shade: 0, rim: 0 },
    );
  const front = blob('30,10! 130,5 230,10! 230,74! 130,69 30,74!', 0.34);
  return (
    tail(4, 1) +
    tail(256, -1) +
    fill(polygon('30,74 50,74 50,88'), INK) +
    fill(polygon('230,74 210,74 210,88'), INK) +
    toon(front, hue, {
      shade: 8,
      rim: 4,
      inside: fill(blob('30,16! 130,11 230,16! 230,32! 130,27 30,32!', 0.34), hue.light, 0.45),
    })
  );
}

const banner = (hue: Hue) =>
  picture(260, 92, ribbon(hue), { border: { left: 62, right: 62, top: 40, bottom: 40 } });

const chevron = polygon('14,34 44,8 52,18 52,50 44,60', 8);

function arrow(hue: Hue): string {
  return toon(chevron, hue, { shade: 7, rim: 4 }) + shine(33, 26, 7, 3, -42);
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

const padlock =
  outline('M18 30L18 22C18 4 46 4 46 22L46 30', INK, 16) +
  outline('M18 30L18 22C18 4 46 4 46 22L46 30', hues.steel.base, 8) +
  toon(box(7, 28, 50, 38, 11), hues.yellow, { shade: 7 }) +
  fill(ellipse(32, 44, 5.5), INK) +
  fill(polygon('29,45 35,45 37,57 27,57', 2), INK);

/** Twelve petals that fade out around the wheel. */
const spinner = Array.from({ length: 10 }, (_, i) => {
  const petal = box(44, 6, 12, 26, 6);
  return `<g transform="rotate(${i * 36} 50 50)" opacity="${0.15 + i * 0.094}">${fill(petal, hues.white.light)}${outline(petal, INK, 3)}</g>`;
}).join('');

const round = (hue: Hue, sign: string): string => toon(ellipse(34, 34, 31), hue, { shade: 7, rim: 4 }) + sign;

const well = (width: number, height: number, radius: number, hue: Hue): string => {
  const d = box(2, 2, width - 4, height - 4, radius);
  return clip(d, fill(d, hue.base) + fill(box(0, 0, width, 8), hue.dark)) + outline(d, hue.dark, 3);
};

const tab = (): string => {
  const d = box(2, 2, 92, 130, 24);
  return (
    clip(d, fill(d, hues.yellow.light) + fill(shift(d, 3, 5), hues.yellow.base)) +
    shine(17, 15, 8, 3, -38) +
    outline(d)
  );
};

/** The one button that a page is for: more gold, a bright rim and a higher lip than all others. */
function treasure(width: number, height: number): string {
  const [radius, lip] = [34, 14];
  const whole = box(2, 2, width - 4, height - 4, radius);
  const face = box(2, 2, width - 4, height - 4 - lip, radius);
  const inner = box(9, 9, width - 18, height - 18 - lip, radius - 7);
  return (
    fill(whole, '#c4510f') +
    fill(face, '#fff6c4') +
    clip(
      inner,
      gradient(
        inner,
        [0, 9, 0, height - lip],
        [
          [0, '#ffe14a'],
          [0.5, '#ffc020'],
          [1, '#ff9423'],
        ],
      ) +
        fill(box(9, 9, width - 18, (height - lip) * 0.4, 24), '#fff3a0', 0.55) +
        fill(box(9, height - lip - 16, width - 18, 9), '#ff7f1c', 0.5),
    ) +
    fill(box(24, 16, 22, 7, 3.5), '#ffffff', 0.95) +
    fill(box(52, 16, 8, 7, 3.5), '#ffffff', 0.95) +
    outline(whole)
  );
}

/** A sign across a page, held by a golden stud at either end: raised, so that nobody takes it for an empty bar. */
function sign(width: number, height: number, hue: Hue): string {
  const stud = (x: number): string =>
    place(x, height / 2 - 3, 1, () =>
      withPen(3, () => toon(polygon('0,-11 11,0 0,11 -11,0', 3), hues.yellow, { shade: 4, rim: 3 })),
    );
  const whole = box(2, 2, width - 4, height - 4, 18);
  const face = box(2, 2, width - 4, height - 11, 18);
  return (
    fill(whole, hue.dark) +
    clip(face, fill(face, hue.base) + fill(box(9, 8, width - 18, height * 0.32, 9), hue.light, 0.6)) +
    outline(whole) +
    stud(30) +
    stud(width - 30)
  );
}

const k = 'img/kit/';

/** What every view is built from. */
export default {
  [`${k}white`]: picture(8, 8, fill(box(0, 0, 8, 8), '#ffffff')),
  /** Nothing above, all below. */
  [`${k}fade`]: picture(
    8,
    64,
    gradient(
      box(0, 0, 8, 64),
      [0, 0, 0, 64],
      [
        [0, '#ffffff', 0],
        [1, '#ffffff', 1],
      ],
    ),
  ),
  [`${k}panel`]: panel(hues.blue),
  [`${k}panel_gold`]: panel(hues.yellow),
  [`${k}inner`]: picture(72, 72, well(72, 72, 20, { light: '#fff', base: '#f8dcae', dark: '#dfb47c' }), {
    border: 26,
  }),
  [`${k}card`]: picture(80, 84, slab(80, 84, { light: '#ffffff', base: '#fff6e2', dark: '#d9a86e' }, 20, 7), {
    border: { left: 42, right: 24, top: 34, bottom: 30 },
  }),
  [`${k}card_gold`]: picture(
    80,
    84,
    slab(80, 84, { light: '#fff8d6', base: '#ffe48f', dark: '#d99a2e' }, 20, 7),
    {
      border: { left: 42, right: 24, top: 34, bottom: 30 },
    },
  ),
  [`${k}title`]: banner(hues.orange),
  [`${k}title_red`]: banner(hues.red),
  [`${k}title_blue`]: banner(hues.blue),
  [`${k}btn_yellow`]: button(hues.yellow),
  [`${k}heading`]: picture(140, 52, sign(140, 52, { light: '#a99bff', base: '#7059d6', dark: '#4630a0' }), {
    border: { left: 56, right: 56, top: 25, bottom: 25 },
  }),
  [`${k}btn_start`]: picture(140, 134, treasure(140, 134), {
    border: { left: 64, right: 42, top: 64, bottom: 64 },
  }),
  [`${k}btn_green`]: button(hues.green),
  [`${k}btn_blue`]: button(hues.blue),
  [`${k}btn_red`]: button(hues.red),
  [`${k}btn_dark`]: button({ light: '#4f4175', base: '#32254f', dark: '#1d1333' }),
  [`${k}price`]: picture(
    60,
    48,
    fill(box(0, 0, 60, 48, 22), INK, 0.62) + fill(box(14, 5, 32, 3, 1.5), '#fff', 0.18),
    {
      border: { left: 24, right: 24, top: 22, bottom: 22 },
    },
  ),
  [`${k}bar_back`]: picture(
    48,
    32,
    clip(box(1, 1, 46, 30, 15), fill(box(0, 0, 48, 32), '#4a3768') + fill(box(0, 0, 48, 9), INK)) +
      outline(box(2, 2, 44, 28, 14)),
    { border: { left: 18, right: 18, top: 15, bottom: 15 } },
  ),
  [`${k}bar_yellow`]: barFill(hues.yellow),
  [`${k}bar_green`]: barFill(hues.green),
  [`${k}bar_red`]: barFill(hues.red),
  [`${k}tab_on`]: picture(96, 134, tab(), {
    border: { left: 34, right: 30, top: 34, bottom: 30 },
  }),
  [`${k}input`]: picture(64, 64, well(64, 64, 16, { light: '#fff', base: '#ffffff', dark: '#c9b79c' }), {
    border: 22,
  }),
  [`${k}bubble`]: picture(
    96,
    78,
    toon(
      polygon('4,4 92,4 92,58 54,58 40,74 36,58 4,58', 20),
      { light: '#ffffff', base: '#ffffff', dark: '#dfe3f5' },
      { shade: 6, rim: 0 },
    ),
    { border: { left: 58, right: 26, top: 28, bottom: 46 } },
  ),
  [`${k}toast`]: picture(
    84,
    76,
    fill(box(0, 0, 84, 76, 36), INK) + outline(box(5, 5, 74, 66, 31), hues.night.base, 3),
    { border: { left: 38, right: 38, top: 36, bottom: 36 } },
  ),
  /** Sunken field of a question: white on violet, friendlier than on ink. */
  [`${k}question`]: picture(72, 72, well(72, 72, 22, { light: '#fff', base: '#7765d6', dark: '#5540ae' }), {
    border: 28,
  }),
  /** Sunken dark field: white texts stand in it. */
  [`${k}well`]: picture(
    72,
    72,
    clip(
      box(2, 2, 68, 68, 18),
      fill(box(0, 0, 72, 72), '#4d3a75') +
        fill(box(0, 0, 72, 15), '#33234f') +
        fill(box(0, 0, 9, 72), '#3d2c5e'),
    ) + outline(box(2, 2, 68, 68, 18), INK, 4),
    { border: 24 },
  ),
  [`${k}close`]: picture(
    68,
    68,
    round(
      hues.red,
      `<g transform="translate(34 33) rotate(45) translate(-16 -16)">${outline(cross(32, 10), INK, 6)}${fill(cross(32, 10), '#fff')}</g>`,
    ),
  ),
  [`${k}dot`]: picture(
    30,
    30,
    withPen(3.5, () => toon(ellipse(15, 15, 12), hues.red, { shade: 4, rim: 2 })) + shine(11, 10, 3.4, 2.2),
  ),
  [`${k}spinner`]: picture(100, 100, spinner),
  [`${k}check_box`]: picture(52, 52, well(52, 52, 13, { light: '#fff', base: '#fff8ea', dark: '#b98a5a' }), {
    border: 18,
  }),
  [`${k}check_tick`]: picture(
    52,
    52,
    outline('M12 27L23 38L43 12', INK, 17) +
      outline('M12 27L23 38L43 12', hues.green.base, 9) +
      line('13,25 23,35', hues.green.light, 3),
  ),
  [`${k}arrow_left`]: picture(68, 68, arrow(hues.yellow)),
  [`${k}arrow_right`]: picture(
    68,
    68,
    `<g transform="translate(68 0) scale(-1 1)">${arrow(hues.yellow)}</g>`,
  ),
  [`${k}lock`]: picture(64, 70, padlock),
  [`${k}plus`]: picture(
    44,
    44,
    withPen(3.5, () => toon(box(3, 3, 38, 38, 12), hues.green, { shade: 5, rim: 3 })) +
      `<g transform="translate(12 12)">${outline(cross(20, 7), INK, 4)}${fill(cross(20, 7), '#fff')}</g>`,
  ),
};
