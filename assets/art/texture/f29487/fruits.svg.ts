import {
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  line,
  place,
  strokePath,
} from '../../style/draw';
import { createHue, type Hue, hues, INK_COLOR } from '../../style/palette';
import { closedCurve, ellipse } from '../../style/path';
import { fruitWidths } from './fruitWidths';

/**
 * One of the twelve fruits of the fruit puzzle. Two identical fruits merge into the next larger fruit. All fruits are
 * round and smile.
 */
interface Fruit {
  hue: Hue;
  /** Pattern on the skin of the fruit, whose radius is about 50. */
  skinPatternDrawing?: string;
  /** Stalk and leaves. */
  top?: string;
}

const drawLeaf = (x: number, angle: number, hue: Hue = hues.leaf): string =>
  `<g transform="translate(${x} -46) rotate(${angle})">${drawShadedShape(closedCurve('0,0! 10,-16 26,-18! 20,0 6,6'), hue, { shadeWidth: 4, highlightWidth: 2 })}</g>`;
/** Draws the green leaves that hang down from the top of the fruit. */
const drawHangingLeaves = (hue: Hue): string =>
  drawShadedShape(
    closedCurve('-34,-84! -33,-47! -21,-55 -14,-34! 0,-50 14,-34! 21,-55 33,-47! 34,-84!', 0.3),
    hue,
    {
      shadeWidth: 5,
      highlightWidth: 3,
    },
  );
const fruitStem = strokePath('M0 -44L3 -58', INK_COLOR, 10) + strokePath('M0 -44L3 -58', hues.wood.base, 4);
const drawStripes = (color: string): string =>
  [-36, -18, 0, 18, 36]
    .map((x) =>
      line(
        [
          [x * 0.5, -54],
          [x * 1.25, 0],
          [x * 0.5, 54],
        ],
        color,
        7,
      ),
    )
    .join('');
const drawDots = (color: string): string =>
  [
    [-24, -20],
    [4, -32],
    [26, -12],
    [-34, 8],
    [-14, 32],
    [18, 30],
    [36, 14],
  ]
    .map(([x, y]) => fillPath(ellipse(x!, y!, 2.6, 4), color))
    .join('');

/** The three eyes of a coconut, and the hairy fibres that hang down from them. */
const coconutFibers =
  [-40, -29, 29, 40]
    .map((x) =>
      line(
        [
          [x * 0.7, -26],
          [x * 1.06, -2],
          [x * 0.95, 24],
        ],
        '#875a3a',
        3.5,
      ),
    )
    .join('') +
  ['-14,32 -11,40 -4,46', '0,30 2,38 8,44', '15,31 18,37 24,39']
    .map((points) => line(points, '#875a3a', 3.5))
    .join('') +
  (
    [
      [-9, -36],
      [9, -36],
      [0, -25],
    ] as const
  )
    .map(([x, y]) => fillPath(ellipse(x, y, 4.5, 5), '#5b3826'))
    .join('');

const fruits: Fruit[] = [
  { hue: createHue('#c79bff', '#8a4fd8', '#5c2ea0'), top: fruitStem },
  { hue: createHue('#ff9a8c', '#e8304a', '#a81c40'), top: fruitStem + drawLeaf(2, 0) },
  {
    hue: createHue('#ffd28a', '#ff9a2e', '#dd6a12'),
    top: drawLeaf(0, -20) + drawLeaf(0, 30),
    skinPatternDrawing: drawDots('#e67d1c'),
  },
  { hue: createHue('#fff3a0', '#ffdc3c', '#eeaa1a'), top: drawLeaf(2, 10) },
  {
    hue: createHue('#d4f08a', '#96cf3f', '#5f9c2c'),
    top: fruitStem,
    skinPatternDrawing: drawDots('#6fae30'),
  },
  { hue: createHue('#ff9c8c', '#f0483f', '#b82840'), top: fruitStem + drawLeaf(4, 4) },
  {
    hue: createHue('#ffd9c4', '#ffa98c', '#f07a72'),
    top: drawLeaf(0, -10) + drawLeaf(2, 26),
    skinPatternDrawing: line('4,-54 -6,-20 2,10', '#f07a72', 4),
  },
  {
    hue: createHue('#fff0a0', '#f7c53a', '#d8901e'),
    top: drawHangingLeaves(hues.leaf),
    skinPatternDrawing: [-40, -20, 0, 20, 40]
      .map(
        (x) =>
          line(
            [
              [x - 40, 60],
              [x + 40, -60],
            ],
            '#d99c22',
            3,
          ) +
          line(
            [
              [x - 40, -60],
              [x + 40, 60],
            ],
            '#d99c22',
            3,
          ),
      )
      .join(''),
  },
  { hue: createHue('#d9a877', '#a8744a', '#744a30'), skinPatternDrawing: coconutFibers },
  {
    hue: createHue('#e4f7b0', '#b7dd74', '#82b04c'),
    top: fruitStem,
    skinPatternDrawing: drawStripes('#cdeb96'),
  },
  {
    hue: createHue('#ffb0cf', '#f4689c', '#c23a78'),
    top: drawHangingLeaves(hues.green),
    skinPatternDrawing: drawDots('#ffd9e6'),
  },
  {
    hue: createHue('#8fe070', '#43a847', '#227345'),
    top: fruitStem,
    skinPatternDrawing: drawStripes('#237a45'),
  },
];

const drawFace = (): string =>
  [-15, 15]
    .map((x) => fillPath(ellipse(x, 4, 5, 7), INK_COLOR) + fillPath(ellipse(x - 1.6, 1.4, 2), '#ffffff'))
    .join('') +
  fillPath(ellipse(-25, 15, 6, 4), hues.pink.base, 0.7) +
  fillPath(ellipse(25, 15, 6, 4), hues.pink.base, 0.7) +
  line('-8,14 -4.5,18.5 0,20 4.5,18.5 8,14', INK_COLOR, 3.5);

export default Object.fromEntries(
  fruits.map(({ hue, skinPatternDrawing = '', top = '' }, i) => {
    const width = fruitWidths[i];
    const scale = width / 108;
    // The fruit touches the edges of its picture, so that its collider is as large as it looks.
    return [
      `texture/f29487/f29487_${i + 1}`,
      createPicture(
        width,
        width,
        place(
          width / 2,
          width / 2,
          scale,
          () =>
            drawShadedShape(ellipse(0, 0, 52), hue, {
              shadeWidth: 8,
              highlightWidth: 4,
              innerDrawing: skinPatternDrawing + (top ? place(0, 12, 0.9, () => top) : ''),
            }) +
            drawHighlight(-27, -25, 9, 5) +
            drawFace(),
        ),
      ),
    ];
  }),
);
