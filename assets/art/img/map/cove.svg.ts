import { clip, fill, glow, gradient, outline, picture, place, withPen } from '../../style/draw';
import { palm } from '../../style/lands';
import { type Hue, hues } from '../../style/palette';
import { blob, box, polygon } from '../../style/path';
import { scatter } from '../../style/scatter';
import { cloud, hill } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1140;
const ALL = box(0, 0, WIDTH, HEIGHT);
const HORIZON = 720;
const PIER = 985;

/** The cove at one time of the day. */
interface Hour {
  sky: readonly [top: string, middle: string, bottom: string];
  sea: Hue;
  isle: Hue;
  sail: Hue;
  wood: Hue;
}

/** A ship at anchor on (0, 0), 300 wide. */
function ship({ sail, wood }: Hour): string {
  const canvas = (x: number, y: number, wide: number, tall: number): string => {
    const d = blob(
      `${x - wide / 2},${y}! ${x + wide / 2},${y}! ${x + wide / 2 + 14},${y + tall / 2} ${x + wide / 2 + 4},${y + tall}! ` +
        `${x},${y + tall - 12} ${x - wide / 2 + 4},${y + tall}! ${x - wide / 2 + 12},${y + tall / 2}`,
    );
    return clip(
      d,
      fill(d, sail.base) +
        fill(box(x + wide * 0.16, y - 5, wide, tall + 10), sail.dark, 0.5) +
        fill(box(x - wide / 2, y, wide + 20, 8), sail.light),
    );
  };
  const mast = (x: number, top: number): string => fill(box(x - 5, top, 10, -top, 4), wood.dark);
  const hull = blob('-160,-74! -120,-58 0,-50 110,-60 168,-96! 150,-30 118,4! -112,4! -146,-34');
  return (
    mast(-70, -300) +
    mast(42, -350) +
    canvas(-70, -280, 104, 88) +
    canvas(-70, -182, 130, 106) +
    canvas(42, -330, 116, 96) +
    canvas(42, -224, 150, 140) +
    fill(polygon('42,-350 42,-386 96,-368'), hues.red.base) +
    fill(polygon('-70,-300 -70,-330 -26,-315'), hues.red.base) +
    clip(
      hull,
      fill(hull, wood.base) +
        outline('M-170 -40C-80 -24 60 -24 170 -62', wood.light, 9) +
        fill(box(-170, -16, 340, 30), wood.dark, 0.6) +
        [-96, -48, 0, 48, 96].map((x) => fill(box(x - 9, -40, 18, 16, 5), wood.dark)).join(''),
    )
  );
}

function waves({ sea }: Hour, random: () => number): string {
  return Array.from({ length: 26 }, () => {
    const y = HORIZON + 20 + random() ** 1.2 * (PIER - HORIZON - 20);
    const size = 0.4 + (1.2 * (y - HORIZON)) / (PIER - HORIZON);
    const x = random() * WIDTH;
    const swing = 26 * size;
    return outline(
      `M${x - swing} ${y}C${x - swing / 2} ${y - 9 * size} ${x + swing / 2} ${y - 9 * size} ${x + swing} ${y}`,
      sea.light,
      4 * size,
    );
  }).join('');
}

/** Where the gunmen stand: its far edge, and boards that lead towards it. */
function pier({ wood }: Hour): string {
  const boards = Array.from({ length: 15 }, (_, i) => {
    const x = (i - 7) * 66;
    return outline(`M${375 + x * 0.86} ${PIER + 16}L${375 + x * 1.16} ${HEIGHT}`, wood.dark, 4);
  }).join('');
  return (
    fill(box(0, PIER, WIDTH, 200), wood.base) +
    boards +
    fill(box(0, PIER, WIDTH, 16), wood.light) +
    fill(box(0, PIER + 16, WIDTH, 7), wood.dark, 0.6)
  );
}

function cove(hour: Hour, seed: number): string {
  const random = scatter(seed + 21);
  const { sky, sea, isle } = hour;
  const far = (x: number, y: number, scale: number): string => withPen(0, () => place(x, y, scale, palm));
  return (
    gradient(
      ALL,
      [0, 0, 0, HORIZON],
      [
        [0, sky[0]],
        [0.6, sky[1]],
        [1, sky[2]],
      ],
    ) +
    glow(210, 300, 230, [
      [0, '#fffbe0', 1],
      [0.3, '#fff2b0', 0.9],
      [0.42, '#ffe98a', 0.35],
      [1, '#ffe98a', 0],
    ]) +
    place(520, 230, 1.1, () => cloud('#ffffff', sky[1])) +
    place(120, 430, 0.8, () => cloud('#ffffff', sky[1])) +
    place(640, 470, 0.7, () => cloud('#ffffff', sky[1])) +
    clip(
      box(0, 0, WIDTH, HORIZON + 6),
      hill('-40,720 40,640 130,600 220,660 300,724', isle, 10) +
        hill('600,724 680,650 760,620 800,640', isle, 10),
    ) +
    far(86, 640, 1.1) +
    far(150, 628, 0.9) +
    far(716, 650, 1) +
    gradient(
      box(0, HORIZON, WIDTH, 400),
      [0, HORIZON, 0, PIER],
      [
        [0, sea.light],
        [0.2, sea.base],
        [1, sea.dark],
      ],
    ) +
    waves(hour, random) +
    place(450, 790, 1, () => ship(hour)) +
    outline('M270 792C350 804 560 804 640 792', '#ffffff', 7) +
    fill(ALL, sky[2], 0.1) +
    pier(hour)
  );
}

const hours: readonly Hour[] = [
  {
    sky: ['#4aa8f4', '#a6e2ff', '#f2fcff'],
    sea: { light: '#c4f6f6', base: '#7be0ea', dark: '#45bcdc' },
    isle: { light: '#c8f0b0', base: '#98dc98', dark: '#6fc08a' },
    sail: hues.cream,
    wood: { light: '#f2cf9c', base: '#dcac78', dark: '#b98455' },
  },
  {
    sky: ['#2fb4c4', '#9aeede', '#f6fff0'],
    sea: { light: '#d0fce6', base: '#8aebcd', dark: '#48c8b4' },
    isle: { light: '#d6f4a4', base: '#a8dc84', dark: '#7cc07a' },
    sail: hues.white,
    wood: { light: '#f0d8a8', base: '#d8b684', dark: '#b08c5c' },
  },
  {
    sky: ['#8a86ee', '#f6c6f0', '#fff2f4'],
    sea: { light: '#f0e4ff', base: '#c0b8f8', dark: '#9290e6' },
    isle: { light: '#e2c8f6', base: '#c4a4e8', dark: '#a486d2' },
    sail: hues.white,
    wood: { light: '#e8ccd0', base: '#caa4b0', dark: '#a47c90' },
  },
  {
    sky: ['#3d4cb4', '#8ea2f2', '#e0e8ff'],
    sea: { light: '#ccdaff', base: '#94aaf2', dark: '#6680dc' },
    isle: { light: '#a6c0ec', base: '#86a0dc', dark: '#6a82c8' },
    sail: hues.steel,
    wood: { light: '#c8cdea', base: '#a2a8d0', dark: '#7c82b0' },
  },
];

/** The pirates' cove, at another hour in each duel. */
export default Object.fromEntries(
  hours.map((hour, i) => [
    `img/map/cove${i}`,
    picture(WIDTH, HEIGHT, cove(hour, i), { scale: 0.7, alone: true }),
  ]),
);
