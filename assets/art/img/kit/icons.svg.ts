import { chestAppearances, drawChest } from '../../style/chest';
import {
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  line,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { drawHeroPortrait } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { drawEnergyBolt, drawParcel } from '../../style/money';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';
import { symbolPainters } from '../../style/symbols';
import { drawHeroSword, weaponArtById } from '../../style/weapons';

const picturesByPath: Record<string, string> = {};
const draw = (name: string, size: number, art: () => string, scale = 1): void => {
  picturesByPath[`img/kit/${name}`] = createPicture(size, size, place(size / 2, size / 2, scale, art));
};

/** Draws a round button with a symbol made of white lines. `drawButtonWithFilledSymbol` fills the symbol instead. */
const round = (hue: Hue, symbol: string): string =>
  drawShadedShape(ellipse(0, 0, 33), hue, { shadeWidth: 7, highlightWidth: 4 }) +
  strokePath(symbol, INK_COLOR, 14) +
  strokePath(symbol, '#ffffff', 7);
const drawButtonWithFilledSymbol = (hue: Hue, symbol: string): string =>
  drawShadedShape(ellipse(0, 0, 33), hue, { shadeWidth: 7, highlightWidth: 4 }) +
  strokePath(symbol, INK_COLOR, 7) +
  fillPath(symbol, '#ffffff');

const gearOutline = ((): string => {
  const points = Array.from({ length: 32 }, (_, i): [number, number] => {
    const angle = ((i + 0.5) * Math.PI) / 16;
    const r = i % 4 < 2 ? 36 : 27;
    return [Math.cos(angle) * r, Math.sin(angle) * r];
  });
  return polygon(points, 3);
})();

draw('pause', 76, () =>
  drawButtonWithFilledSymbol(hues.blue, `${box(-13, -14, 9, 28, 3)}${box(4, -14, 9, 28, 3)}`),
);
draw(
  'gear',
  80,
  () =>
    drawShadedShape(gearOutline, hues.steel, { shadeWidth: 7, highlightWidth: 4 }) +
    drawShadedShape(ellipse(0, 0, 12), hues.night, { shadeWidth: 3, highlightWidth: 0 }),
);
draw('home', 76, () =>
  drawButtonWithFilledSymbol(hues.orange, polygon('0,-19 20,0 13,0 13,16 -13,16 -13,0 -20,0', 3)),
);
draw('share', 76, () => {
  const dots = [ellipse(-11, 0, 7), ellipse(11, -12, 7), ellipse(11, 12, 7)].join('');
  return (
    round(hues.teal, 'M-11 0L11 -12M-11 0L11 12') + strokePath(dots, INK_COLOR, 5) + fillPath(dots, '#ffffff')
  );
});
draw(
  'info',
  52,
  () => drawButtonWithFilledSymbol(hues.blue, `${ellipse(0, -13, 4.5)}${box(-4.5, -5, 9, 22, 3)}`),
  0.68,
);
draw('search', 76, () => round(hues.teal, `${ellipse(-4, -4, 11)}M5 5L15 15`));

const drawMusicNote = (): string =>
  drawShadedShape(polygon('-12,-30 26,-38 26,-24 -12,-16', 2), hues.purple, {
    shadeWidth: 4,
    highlightWidth: 2,
  }) +
  strokePath('M-8 -20L-8 18M22 -28L22 10', INK_COLOR, 12) +
  strokePath('M-8 -20L-8 18M22 -28L22 10', hues.purple.base, 4) +
  drawShadedShape(ellipse(-16, 20, 13, 10), hues.purple, { shadeWidth: 4, highlightWidth: 3 }) +
  drawShadedShape(ellipse(14, 12, 13, 10), hues.purple, { shadeWidth: 4, highlightWidth: 3 });
const drawSpeaker = (): string =>
  drawShadedShape(polygon('-34,-12 -18,-12 2,-30 2,30 -18,12 -34,12', 4), hues.orange, {
    shadeWidth: 6,
    highlightWidth: 3,
  }) +
  strokePath('M14 -12C20 -4 20 4 14 12M24 -22C36 -8 36 8 24 22', INK_COLOR, 11) +
  strokePath('M14 -12C20 -4 20 4 14 12M24 -22C36 -8 36 8 24 22', hues.yellow.base, 4);
const drawPhone = (): string =>
  drawShadedShape(box(-15, -30, 30, 60, 7), hues.night, { shadeWidth: 5, highlightWidth: 3 }) +
  drawShadedShape(box(-10, -22, 20, 40, 3), hues.ice, { shadeWidth: 3, highlightWidth: 0 }) +
  strokePath('M-26 -14L-32 -4L-26 6L-32 16M26 -14L32 -4L26 6L32 16', INK_COLOR, 10) +
  strokePath('M-26 -14L-32 -4L-26 6L-32 16M26 -14L32 -4L26 6L32 16', hues.yellow.base, 4);
draw('music', 80, drawMusicNote);
draw('sound', 80, drawSpeaker);
draw('vibrate', 80, drawPhone);

/** Track of the sliders in the settings. */
picturesByPath['img/kit/slider'] = createPicture(
  48,
  26,
  drawShadedShape(box(2, 2, 44, 22, 11), hues.night, {
    shadeWidth: 0,
    highlightWidth: 0,
    innerDrawing: fillPath(box(0, 0, 48, 9), INK_COLOR),
  }),
  { border: { left: 18, right: 18, top: 12, bottom: 12 } },
);
draw(
  'handle',
  52,
  () =>
    drawShadedShape(ellipse(0, 0, 22), hues.yellow, { shadeWidth: 6, highlightWidth: 4 }) +
    drawHighlight(-8, -9, 6, 3),
);
const drawSwitch = (isOn: boolean): string =>
  drawShadedShape(box(3, 3, 90, 44, 22), isOn ? hues.green : hues.grey, {
    shadeWidth: 0,
    highlightWidth: 0,
    innerDrawing: fillPath(box(0, 0, 96, 14), isOn ? hues.green.dark : hues.grey.dark),
  }) + drawShadedShape(ellipse(isOn ? 69 : 27, 25, 19), hues.white, { shadeWidth: 5, highlightWidth: 0 });
picturesByPath['img/kit/switch_on'] = createPicture(96, 50, drawSwitch(true));
picturesByPath['img/kit/switch_off'] = createPicture(96, 50, drawSwitch(false));

/**
 * Base of the joystick. The base and the knob are displayed at low opacity, so they need strong contrast to be visible
 * on any ground.
 */
draw(
  'stick_base',
  200,
  () =>
    fillPath(ellipse(0, 0, 97), INK_COLOR) +
    fillPath(ellipse(0, 0, 89), '#ffffff') +
    fillPath(ellipse(0, 0, 80), INK_COLOR) +
    [0, 90, 180, 270]
      .map(
        (a) => `<g transform="rotate(${a})">${fillPath(polygon('0,-80 12,-66 -12,-66', 2), '#ffffff')}</g>`,
      )
      .join(''),
);
draw(
  'stick_knob',
  96,
  () =>
    fillPath(ellipse(0, 0, 47), INK_COLOR) +
    drawShadedShape(ellipse(0, 0, 38), hues.white, { shadeWidth: 9, highlightWidth: 0 }),
);

/** Draws the icon of the shop's tab in the lobby. */
const shop = (): string =>
  drawShadedShape(box(-34, -6, 68, 42, 5), hues.cream, { shadeWidth: 6, highlightWidth: 0 }) +
  drawShadedShape(box(-22, 8, 20, 28, 3), hues.wood, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(box(5, 6, 22, 16, 3), hues.ice, { shadeWidth: 3, highlightWidth: 0 }) +
  [0, 1, 2, 3]
    .map((i) =>
      drawShadedShape(
        closedCurve(
          [
            [-42 + i * 21, -32],
            [-21 + i * 21, -32],
            [-21 + i * 21, -6],
            [-31.5 + i * 21, 2],
            [-42 + i * 21, -6],
          ]
            .map((p, k) => p.join(',') + (k < 2 ? '!' : ''))
            .join(' '),
        ),
        i % 2 ? hues.white : hues.red,
        { shadeWidth: 4, highlightWidth: 2 },
      ),
    )
    .join('');
draw('tab_shop', 96, shop);
draw('tab_role', 96, () => drawHeroPortrait(heroAppearances.shuai), 0.94);
draw('tab_fight', 96, () => place(0, 0, 0.86, drawHeroSword, 45) + place(0, 0, 0.86, drawHeroSword, -45));
draw(
  'tab_equip',
  96,
  () => place(-12, 2, 0.78, weaponArtById[1009].draw) + place(15, 6, 0.58, weaponArtById[1007].draw, 8),
);
draw('tab_activity', 96, () =>
  place(
    0,
    0,
    1,
    () =>
      drawShadedShape(polygon('-24,-40 30,-30 -24,-8', 4), hues.red, { shadeWidth: 5, highlightWidth: 3 }) +
      drawShadedShape(box(-30, -44, 8, 84, 4), hues.wood, { shadeWidth: 3, highlightWidth: 2 }) +
      drawShadedShape(closedCurve('-44,42! -30,24 4,18 34,26 44,42!'), hues.green, {
        shadeWidth: 5,
        highlightWidth: 4,
      }),
  ),
);

/** Draws a calendar for a button next to the chapter card. */
const drawCalendar = (): string =>
  drawShadedShape(box(-34, -30, 68, 66, 9), hues.white, {
    shadeWidth: 7,
    highlightWidth: 0,
    innerDrawing:
      fillPath(box(-40, -34, 80, 22), hues.red.base) + strokePath('M-36 -12L36 -12', INK_COLOR, 4),
  }) +
  [-18, 18]
    .map((x) => drawShadedShape(box(x - 5, -40, 10, 18, 5), hues.steel, { shadeWidth: 3, highlightWidth: 2 }))
    .join('') +
  strokePath('M-16 10L-4 22L18 -2', hues.green.dark, 14) +
  strokePath('M-16 10L-4 22L18 -2', hues.green.base, 8);
const drawSpeechBubble = (): string =>
  drawShadedShape(polygon('-38,-30 38,-30 38,18 6,18 -12,36 -12,18 -38,18', 11), hues.white, {
    shadeWidth: 6,
    highlightWidth: 0,
  }) + [-17, 0, 17].map((x) => fillPath(ellipse(x, -6, 5), hues.blue.base)).join('');
draw('calendar', 96, drawCalendar);
draw(
  'month_card',
  96,
  () =>
    `<g transform="rotate(-8)">${drawShadedShape(box(-40, -27, 80, 54, 10), hues.blue, { shadeWidth: 7, highlightWidth: 4, innerDrawing: fillPath(box(-42, 6, 84, 10), hues.blue.dark, 0.6) })}${place(0, -4, 1, symbolPainters.star)}</g>`,
);
draw('gift', 96, () => place(0, 2, 0.94, () => drawParcel(hues.pink, hues.yellow)));
draw('feedback', 96, drawSpeechBubble);
draw(
  'videos',
  96,
  () =>
    drawShadedShape(box(-38, -26, 76, 54, 10), hues.night, { shadeWidth: 6, highlightWidth: 3 }) +
    drawShadedShape(polygon('-12,-15 18,1 -12,17', 4), hues.yellow, { shadeWidth: 4, highlightWidth: 3 }) +
    strokePath('M-14 -40L0 -27L16 -42', INK_COLOR, 9) +
    strokePath('M-14 -40L0 -27L16 -42', hues.grey.base, 3),
);
draw(
  'games',
  96,
  () =>
    drawShadedShape(
      closedCurve('-26,-20 26,-20 44,8 38,32 22,26 12,14 -12,14 -22,26 -38,32 -44,8'),
      hues.purple,
      {
        shadeWidth: 7,
        highlightWidth: 4,
      },
    ) +
    strokePath('M-22 -12L-22 8M-32 -2L-12 -2', '#ffffff', 7) +
    fillPath(ellipse(18, -6, 5), hues.yellow.base) +
    fillPath(ellipse(30, 3, 5), hues.red.base),
);
draw(
  'sweep',
  96,
  () =>
    place(7, 0, 0.9, () => drawEnergyBolt()) +
    line('-42,-20 -26,-20', INK_COLOR, 6) +
    line('-42,-2 -30,-2', INK_COLOR, 6) +
    line('-42,16 -34,16', INK_COLOR, 6),
);
draw('bag', 96, () => place(0, 3, 1.74, symbolPainters.bag));
draw(
  'code',
  96,
  () =>
    `<g transform="rotate(-10)">${drawShadedShape(box(-40, -24, 80, 48, 8), hues.teal, { shadeWidth: 6, highlightWidth: 4 })}${[-22, -7, 8, 23].map((x) => fillPath(star(x, 0, 7, 3.4, 5, -90, 1), '#ffffff')).join('')}</g>`,
);
draw('treasure', 96, () => drawChest(chestAppearances.gold), 0.96);

/** Stamp on the cards of completed chapters. */
draw(
  'passed',
  120,
  () =>
    `<g transform="rotate(-14)">${strokePath(ellipse(0, 0, 50), hues.red.base, 7)}${strokePath(ellipse(0, 0, 40), hues.red.base, 3)}${strokePath('M-22 2L-6 18L24 -16', hues.red.base, 12)}</g>`,
);

/** One dash of the aiming line. It is repeated along the whole length of the line. */
picturesByPath['img/kit/aim'] = createPicture(
  14,
  40,
  withPenWidth(3, () =>
    drawShadedShape(box(2, 5, 10, 24, 5), hues.yellow, { shadeWidth: 0, highlightWidth: 0 }),
  ),
);
export default picturesByPath;
