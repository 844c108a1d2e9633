import { chest, chests } from '../../style/chest';
import { fill, line, outline, picture, place, shine, toon, withPen } from '../../style/draw';
import { heroPortrait } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { bolt, parcel } from '../../style/money';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';
import { signs } from '../../style/signs';
import { swordOfTheHero, weapons } from '../../style/weapons';

const pictures: Record<string, string> = {};
const draw = (name: string, size: number, art: () => string, scale = 1): void => {
  pictures[`img/kit/${name}`] = picture(size, size, place(size / 2, size / 2, scale, art));
};

/** Round button with a plain white sign. */
const round = (hue: Hue, sign: string): string =>
  toon(ellipse(0, 0, 33), hue, { shade: 7, rim: 4 }) + outline(sign, INK, 14) + outline(sign, '#ffffff', 7);
const filled = (hue: Hue, sign: string): string =>
  toon(ellipse(0, 0, 33), hue, { shade: 7, rim: 4 }) + outline(sign, INK, 7) + fill(sign, '#ffffff');

const gearShape = ((): string => {
  const points = Array.from({ length: 32 }, (_, i): [number, number] => {
    const angle = ((i + 0.5) * Math.PI) / 16;
    const r = i % 4 < 2 ? 36 : 27;
    return [Math.cos(angle) * r, Math.sin(angle) * r];
  });
  return polygon(points, 3);
})();

draw('pause', 76, () => filled(hues.blue, `${box(-13, -14, 9, 28, 3)}${box(4, -14, 9, 28, 3)}`));
draw(
  'gear',
  80,
  () =>
    toon(gearShape, hues.steel, { shade: 7, rim: 4 }) +
    toon(ellipse(0, 0, 12), hues.night, { shade: 3, rim: 0 }),
);
draw('home', 76, () => filled(hues.orange, polygon('0,-19 20,0 13,0 13,16 -13,16 -13,0 -20,0', 3)));
draw('share', 76, () => {
  const dots = [ellipse(-11, 0, 7), ellipse(11, -12, 7), ellipse(11, 12, 7)].join('');
  return round(hues.teal, 'M-11 0L11 -12M-11 0L11 12') + outline(dots, INK, 5) + fill(dots, '#ffffff');
});
draw('info', 52, () => filled(hues.blue, `${ellipse(0, -13, 4.5)}${box(-4.5, -5, 9, 22, 3)}`), 0.68);
draw('search', 76, () => round(hues.teal, `${ellipse(-4, -4, 11)}M5 5L15 15`));

const note = (): string =>
  toon(polygon('-12,-30 26,-38 26,-24 -12,-16', 2), hues.purple, { shade: 4, rim: 2 }) +
  outline('M-8 -20L-8 18M22 -28L22 10', INK, 12) +
  outline('M-8 -20L-8 18M22 -28L22 10', hues.purple.base, 4) +
  toon(ellipse(-16, 20, 13, 10), hues.purple, { shade: 4, rim: 3 }) +
  toon(ellipse(14, 12, 13, 10), hues.purple, { shade: 4, rim: 3 });
const speaker = (): string =>
  toon(polygon('-34,-12 -18,-12 2,-30 2,30 -18,12 -34,12', 4), hues.orange, { shade: 6, rim: 3 }) +
  outline('M14 -12C20 -4 20 4 14 12M24 -22C36 -8 36 8 24 22', INK, 11) +
  outline('M14 -12C20 -4 20 4 14 12M24 -22C36 -8 36 8 24 22', hues.yellow.base, 4);
const phone = (): string =>
  toon(box(-15, -30, 30, 60, 7), hues.night, { shade: 5, rim: 3 }) +
  toon(box(-10, -22, 20, 40, 3), hues.ice, { shade: 3, rim: 0 }) +
  outline('M-26 -14L-32 -4L-26 6L-32 16M26 -14L32 -4L26 6L32 16', INK, 10) +
  outline('M-26 -14L-32 -4L-26 6L-32 16M26 -14L32 -4L26 6L32 16', hues.yellow.base, 4);
draw('music', 80, note);
draw('sound', 80, speaker);
draw('vibrate', 80, phone);

/** Track, handle and switch of the settings. */
pictures['img/kit/slider'] = picture(
  48,
  26,
  toon(box(2, 2, 44, 22, 11), hues.night, { shade: 0, rim: 0, inside: fill(box(0, 0, 48, 9), INK) }),
  { border: { left: 18, right: 18, top: 12, bottom: 12 } },
);
draw('handle', 52, () => toon(ellipse(0, 0, 22), hues.yellow, { shade: 6, rim: 4 }) + shine(-8, -9, 6, 3));
const lever = (on: boolean): string =>
  toon(box(3, 3, 90, 44, 22), on ? hues.green : hues.grey, {
    shade: 0,
    rim: 0,
    inside: fill(box(0, 0, 96, 14), on ? hues.green.dark : hues.grey.dark),
  }) + toon(ellipse(on ? 69 : 27, 25, 19), hues.white, { shade: 5, rim: 0 });
pictures['img/kit/switch_on'] = picture(96, 50, lever(true));
pictures['img/kit/switch_off'] = picture(96, 50, lever(false));

/** Base and knob of the steering stick: shown faintly, so its dark and its bright parts are strong on any ground. */
draw(
  'stick_base',
  200,
  () =>
    fill(ellipse(0, 0, 97), INK) +
    fill(ellipse(0, 0, 89), '#ffffff') +
    fill(ellipse(0, 0, 80), INK) +
    [0, 90, 180, 270]
      .map((a) => `<g transform="rotate(${a})">${fill(polygon('0,-80 12,-66 -12,-66', 2), '#ffffff')}</g>`)
      .join(''),
);
draw(
  'stick_knob',
  96,
  () => fill(ellipse(0, 0, 47), INK) + toon(ellipse(0, 0, 38), hues.white, { shade: 9, rim: 0 }),
);

/** Tabs of the lobby. */
const shop = (): string =>
  toon(box(-34, -6, 68, 42, 5), hues.cream, { shade: 6, rim: 0 }) +
  toon(box(-22, 8, 20, 28, 3), hues.wood, { shade: 4, rim: 2 }) +
  toon(box(5, 6, 22, 16, 3), hues.ice, { shade: 3, rim: 0 }) +
  [0, 1, 2, 3]
    .map((i) =>
      toon(
        blob(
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
        { shade: 4, rim: 2 },
      ),
    )
    .join('');
draw('tab_shop', 96, shop);
draw('tab_role', 96, () => heroPortrait(heroes.shuai), 0.94);
draw('tab_fight', 96, () => place(0, 0, 0.86, swordOfTheHero, 45) + place(0, 0, 0.86, swordOfTheHero, -45));
draw(
  'tab_equip',
  96,
  () => place(-12, 2, 0.78, weapons[1009].art) + place(15, 6, 0.58, weapons[1007].art, 8),
);
draw('tab_activity', 96, () =>
  place(
    0,
    0,
    1,
    () =>
      toon(polygon('-24,-40 30,-30 -24,-8', 4), hues.red, { shade: 5, rim: 3 }) +
      toon(box(-30, -44, 8, 84, 4), hues.wood, { shade: 3, rim: 2 }) +
      toon(blob('-44,42! -30,24 4,18 34,26 44,42!'), hues.green, { shade: 5, rim: 4 }),
  ),
);

/** Things around the chapter card. */
const calendar = (): string =>
  toon(box(-34, -30, 68, 66, 9), hues.white, {
    shade: 7,
    rim: 0,
    inside: fill(box(-40, -34, 80, 22), hues.red.base) + outline('M-36 -12L36 -12', INK, 4),
  }) +
  [-18, 18].map((x) => toon(box(x - 5, -40, 10, 18, 5), hues.steel, { shade: 3, rim: 2 })).join('') +
  outline('M-16 10L-4 22L18 -2', hues.green.dark, 14) +
  outline('M-16 10L-4 22L18 -2', hues.green.base, 8);
const chat = (): string =>
  toon(polygon('-38,-30 38,-30 38,18 6,18 -12,36 -12,18 -38,18', 11), hues.white, { shade: 6, rim: 0 }) +
  [-17, 0, 17].map((x) => fill(ellipse(x, -6, 5), hues.blue.base)).join('');
draw('calendar', 96, calendar);
draw(
  'month_card',
  96,
  () =>
    `<g transform="rotate(-8)">${toon(box(-40, -27, 80, 54, 10), hues.blue, { shade: 7, rim: 4, inside: fill(box(-42, 6, 84, 10), hues.blue.dark, 0.6) })}${place(0, -4, 1, signs.star)}</g>`,
);
draw('gift', 96, () => place(0, 2, 0.94, () => parcel(hues.pink, hues.yellow)));
draw('feedback', 96, chat);
draw(
  'videos',
  96,
  () =>
    toon(box(-38, -26, 76, 54, 10), hues.night, { shade: 6, rim: 3 }) +
    toon(polygon('-12,-15 18,1 -12,17', 4), hues.yellow, { shade: 4, rim: 3 }) +
    outline('M-14 -40L0 -27L16 -42', INK, 9) +
    outline('M-14 -40L0 -27L16 -42', hues.grey.base, 3),
);
draw(
  'games',
  96,
  () =>
    toon(blob('-26,-20 26,-20 44,8 38,32 22,26 12,14 -12,14 -22,26 -38,32 -44,8'), hues.purple, {
      shade: 7,
      rim: 4,
    }) +
    outline('M-22 -12L-22 8M-32 -2L-12 -2', '#ffffff', 7) +
    fill(ellipse(18, -6, 5), hues.yellow.base) +
    fill(ellipse(30, 3, 5), hues.red.base),
);
draw(
  'sweep',
  96,
  () =>
    place(7, 0, 0.9, () => bolt()) +
    line('-42,-20 -26,-20', INK, 6) +
    line('-42,-2 -30,-2', INK, 6) +
    line('-42,16 -34,16', INK, 6),
);
draw('bag', 96, () => place(0, 3, 1.74, signs.bag));
draw(
  'code',
  96,
  () =>
    `<g transform="rotate(-10)">${toon(box(-40, -24, 80, 48, 8), hues.teal, { shade: 6, rim: 4 })}${[-22, -7, 8, 23].map((x) => fill(star(x, 0, 7, 3.4, 5, -90, 1), '#ffffff')).join('')}</g>`,
);
draw('treasure', 96, () => chest(chests.gold), 0.96);

/** Stamp on chapters that are done. */
draw(
  'passed',
  120,
  () =>
    `<g transform="rotate(-14)">${outline(ellipse(0, 0, 50), hues.red.base, 7)}${outline(ellipse(0, 0, 40), hues.red.base, 3)}${outline('M-22 2L-6 18L24 -16', hues.red.base, 12)}</g>`,
);

/** Dashed line of sight; tiles upwards. */
pictures['img/kit/aim'] = picture(
  14,
  40,
  withPen(3, () => toon(box(2, 5, 10, 24, 5), hues.yellow, { shade: 0, rim: 0 })),
);
export default pictures;
