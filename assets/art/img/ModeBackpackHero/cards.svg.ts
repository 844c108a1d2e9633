import {
  clip,
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { drawLettering } from '../../style/lettering';
import { drawPuzzlePieces } from '../../style/money';
import { type Hue, hues, INK_COLOR, rarityHues } from '../../style/palette';
import { box, ellipse, getSunburstOutline, polygon, translatePath } from '../../style/path';

/**
 * Draws the background of a card in the colour of its rarity. Its upper part has the height `pictureHeight` and
 * contains rays, which are visible behind the card's picture.
 */
function drawCardBackground(width: number, height: number, hue: Hue, pictureHeight = height): string {
  const whole = box(3, 3, width - 6, height - 6, 24);
  const rays = fillPath(
    getSunburstOutline(width / 2, pictureHeight * 0.55, height, 10, 0.3),
    hue.light,
    0.35,
  );
  return (
    fillPath(whole, hue.dark) +
    clip(
      translatePath(whole, 0, -7),
      fillPath(whole, hue.base) +
        clip(box(0, 0, width, pictureHeight + 14), rays) +
        fillWithGradient(
          whole,
          [0, 0, 0, pictureHeight],
          [
            [0, '#ffffff', 0.35],
            [1, '#ffffff', 0],
          ],
        ),
    ) +
    drawHighlight(22, 15, 9, 3.5, -30) +
    strokePath(whole)
  );
}

/**
 * Draws an upright card with an area for the picture at the top, a dark plate for the name, and paper for the text. If
 * `namePlateHeight` is 0, the card has no plate.
 */
function drawCard(
  width: number,
  height: number,
  hue: Hue,
  pictureHeight: number,
  namePlateHeight = 0,
): string {
  const paper = box(14, pictureHeight, width - 28, height - pictureHeight - 18, 14);
  return (
    drawCardBackground(width, height, hue, pictureHeight) +
    fillPath(paper, hues.cream.light) +
    clip(
      paper,
      fillPath(
        box(0, pictureHeight, width, namePlateHeight || 6),
        namePlateHeight ? INK_COLOR : hues.cream.dark,
      ),
    )
  );
}

/** Draws the golden frame of rare cards, with a gemstone in three of its corners. */
function drawGoldFrame(width: number, height: number, gemHue: Hue): string {
  const edge = box(9, 9, width - 18, height - 24, 19);
  const corners = [
    [width - 16, 16],
    [16, height - 22],
    [width - 16, height - 22],
  ] as const;
  return (
    strokePath(edge, '#a85a10', 8) +
    strokePath(edge, '#ffc93a', 5) +
    strokePath(translatePath(edge, -0.6, -0.9), '#fff3b0', 1.6) +
    corners
      .map(([x, y]) =>
        place(x, y, 1, () =>
          withPenWidth(3, () =>
            drawShadedShape(polygon('0,-13 12,0 0,13 -12,0', 2), gemHue, {
              shadeWidth: 4,
              highlightWidth: 3,
            }),
          ),
        ),
      )
      .join('')
  );
}

const drawBuffCard = (hue: Hue, frame = ''): string =>
  createPicture(232, 392, drawCard(232, 392, hue, 166, 56) + frame);

const tag = (text: string, hue: Hue): string =>
  createPicture(
    60,
    40,
    drawShadedShape(polygon('3,5 57,5 51,35 9,35', 7), hue, { shadeWidth: 5, highlightWidth: 3 }) +
      place(30, 20, 1, () => drawLettering(text, 26, hues.white, 1, 0)),
  );

const goldCardHue: Hue = { light: '#fff6b8', base: '#ffd75a', dark: '#f0a01e' };
const picturesByPath: Record<string, string> = {};
const draw = (name: string, text: string): void => {
  picturesByPath[`img/ModeBackpackHero/${name}`] = text;
};

rarityHues.forEach((hue, i) => {
  const name = String(i + 1).padStart(2, '0');
  draw(
    `bg_buff_${name}`,
    drawBuffCard(hue, i < 2 ? '' : drawGoldFrame(232, 392, i === 2 ? hues.ice : hues.red)),
  );
  if (i < 4)
    draw(
      `bg_option_${name}`,
      createPicture(160, 204, drawCardBackground(160, 204, hue), {
        border: { left: 40, right: 40, top: 60, bottom: 60 },
      }),
    );
});
draw('img_buff_xcd', drawBuffCard(goldCardHue));
// Card backgrounds for the three forms that a piece of equipment can take at merge level 4.
[hues.blue, hues.purple, hues.orange].forEach((hue, i) => {
  draw(`ui/bg_buff_0${[8, 6, 7][i]}`, createPicture(210, 360, drawCard(210, 360, hue, 160)));
});
(['01', '03', '04', '05'] as const).forEach((name, i) => {
  draw(
    `icon_card_${name}`,
    createPicture(
      90,
      90,
      place(45, 45, 0.9, () => drawPuzzlePieces(rarityHues[i])),
    ),
  );
});
Object.entries({ c: 'C', b: 'B', a: 'A', s: 'S', ss: 'SS' }).forEach(([name, text], i) => {
  draw(`role/${name}`, tag(text, rarityHues[i]));
});
draw(
  'role/bg_level',
  createPicture(
    40,
    40,
    drawShadedShape(ellipse(20, 20, 17), hues.white, { shadeWidth: 4, highlightWidth: 0 }),
  ),
);

const mergeLevelHues = [hues.steel, hues.blue, hues.yellow, hues.purple];
mergeLevelHues.forEach((hue, i) => {
  const digit = place(24, 24, 1, () => drawLettering(String(i + 1), 28, hues.white, 1, 0));
  draw(
    `mergeLv${i + 1}`,
    createPicture(
      48,
      48,
      drawShadedShape(polygon('24,3 43,13 43,35 24,45 5,35 5,13', 4), hue, {
        shadeWidth: 5,
        highlightWidth: 4,
      }) + digit,
    ),
  );
});

const arrow = (hue: Hue, turn: number): string =>
  createPicture(
    28,
    28,
    place(
      14,
      14,
      1,
      () =>
        drawShadedShape(polygon('0,-11 11,1 5,1 5,11 -5,11 -5,1 -11,1', 2), hue, {
          shadeWidth: 3,
          highlightWidth: 2,
        }),
      turn,
    ),
  );
draw('icon_shengji', arrow(hues.green, 0));
draw('icon_xiajiang', arrow(hues.red, 180));

/** Row backgrounds in the list of ad rewards: claimed, claimable and locked. */
([hues.steel, hues.yellow, hues.blue] as const).forEach((hue, i) => {
  const whole = box(3, 3, 634, 124, 28);
  draw(
    `adreward/bg_AdReward_0${i + 1}`,
    createPicture(
      640,
      130,
      fillPath(whole, hue.dark) +
        clip(
          translatePath(whole, 0, -7),
          fillPath(whole, hue.base) + fillPath(box(16, 12, 608, 44, 20), hue.light, 0.45),
        ) +
        drawHighlight(26, 18, 9, 4) +
        strokePath(whole),
      {
        border: { left: 60, right: 60, top: 60, bottom: 60 },
      },
    ),
  );
});

/** Draws the glass bubble over backpack cells that the player can unlock by watching an ad. */
const drawGlassBubble = (d: string): string =>
  clip(d, fillPath(d, hues.ice.base, 0.35) + fillPath(translatePath(d, 6, 8), hues.ice.light, 0.25)) +
  strokePath(d, '#ffffff', 5) +
  drawHighlight(30, 26, 14, 6) +
  drawHighlight(54, 18, 5, 3);
draw('gezi_bubble_01', createPicture(330, 110, drawGlassBubble(box(6, 6, 318, 98, 40))));
draw(
  'gezi_bubble_02',
  createPicture(220, 220, drawGlassBubble(polygon('6,6 214,6 214,214 116,214 116,104 6,104', 36))),
);
draw('gezi_bubble_03', createPicture(220, 110, drawGlassBubble(box(6, 6, 208, 98, 40))));

/** Sectors of the prize wheel. Each is a sixth of the circle, and its tip points down. */
rarityHues.slice(0, 4).forEach((hue, i) => {
  const sector = 'M130 256L4 38C80 -8 180 -8 256 38Z';
  draw(
    `turntable/img_zp_sy${i + 1}`,
    createPicture(
      260,
      260,
      clip(
        sector,
        fillPath(sector, hue.base) +
          fillPath('M130 256L4 38C30 22 60 10 92 6L130 256Z', hue.light, 0.45) +
          fillPath('M4 38C80 -8 180 -8 256 38L246 54C176 14 84 14 14 54Z', hue.dark),
      ) + strokePath(sector),
    ),
  );
});

const buffBubbleHues: [string, Hue][] = [
  ['hui', hues.grey],
  ['lan', hues.blue],
  ['zi', hues.purple],
  ['cheng', hues.orange],
  ['h', hues.red],
];
for (const [name, hue] of buffBubbleHues) {
  picturesByPath[`img/buff/img_buff_${name}`] = createPicture(
    90,
    90,
    drawShadedShape(ellipse(45, 45, 41), hue, { shadeWidth: 8, highlightWidth: 5 }) +
      fillPath(ellipse(45, 45, 31), hue.light, 0.3) +
      drawHighlight(26, 23, 9, 5),
  );
}

export default picturesByPath;
