import { album, clip, fill, glow, gradient, outline, shine, toon } from '../../style/draw';
import { hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';

/** What lies beneath fighters, warns of what comes, and marks whom something has befallen. */
const { pictures, draw } = album('img/fight');
export default pictures;

/** Soft, and flat on the ground. */
draw(
  'shadow',
  110,
  36,
  () =>
    `<g transform="scale(1 0.32)">${glow(0, 0, 54, [
      [0, INK, 0.5],
      [0.6, INK, 0.34],
      [1, INK, 0],
    ])}</g>`,
);

/** Around the joint that bears its section's hit points. */
draw(
  'collar',
  116,
  60,
  () =>
    toon(blob('-54,-13! -30,-19 0,-21 30,-19 54,-13! 54,15! 30,21 0,23 -30,21 -54,15!'), hues.leather, {
      shade: 6,
      rim: 4,
    }) +
    [-45, 45].map((x) => toon(ellipse(x, 1, 5.5), hues.yellow, { shade: 2, rim: 1 })).join('') +
    fill(box(-34, -14, 68, 31, 12), INK, 0.55),
  // As wide as its number.
  { border: { left: 38, right: 38, top: 0, bottom: 0 } },
);

/** A band across the ground; the fight stretches it to twice its width. */
draw('warning', 360, 130, () => {
  const band = box(-180, -46, 360, 92);
  const red = hues.red.base;
  const stripe = (y: number): string =>
    clip(
      box(-180, y, 360, 14),
      fill(box(-180, y, 360, 14), hues.yellow.base) +
        Array.from({ length: 22 }, (_, i) => {
          const x = -200 + i * 18;
          return fill(
            polygon([
              [x, y + 14],
              [x + 9, y + 14],
              [x + 17, y],
              [x + 8, y],
            ]),
            INK,
          );
        }).join(''),
    );
  return (
    gradient(
      band,
      [0, -46, 0, 46],
      [
        [0, red, 0.75],
        [0.5, hues.red.dark, 0.35],
        [1, red, 0.75],
      ],
    ) +
    stripe(-60) +
    stripe(46)
  );
});

/** Where something is about to strike. */
draw(
  'herald',
  240,
  144,
  () =>
    `<g transform="scale(1 0.6)">${
      fill(ellipse(0, 0, 112), hues.red.base, 0.28) +
      outline(ellipse(0, 0, 112), hues.red.base, 9) +
      outline(ellipse(0, 0, 74), hues.yellow.base, 6) +
      outline('M0 -112L0 -52M0 112L0 52M-112 0L-52 0M112 0L52 0', hues.red.base, 9)
    }</g>`,
);

/** A block around a frozen fighter, who still shows. */
draw('ice', 150, 170, () => {
  const block = blob('-58,74! -70,18 -52,-52 -22,-76! 14,-70 46,-78! 62,-30 70,22 60,74! 6,80', 0.2);
  return (
    fill(block, hues.ice.base, 0.5) +
    clip(
      block,
      fill(polygon('-70,40 -20,-90 6,-90 -44,90 -80,90'), '#ffffff', 0.35) +
        fill(polygon('30,-90 44,-90 -6,90 -20,90'), '#ffffff', 0.3) +
        fill(polygon('-80,52 -30,40 10,62 80,44 80,90 -80,90'), hues.ice.dark, 0.45),
    ) +
    outline(block, hues.ice.light, 6) +
    shine(-34, -44, 12, 6) +
    toon(polygon('-66,78 -44,40 -30,78', 3), hues.ice, { shade: 5, rim: 3 }) +
    toon(polygon('30,80 50,34 68,80', 3), hues.ice, { shade: 5, rim: 3 })
  );
});

/** Over somebody who was executed. */
draw('executed', 72, 72, () => {
  const skull = blob('0,-28 22,-20 26,2 16,12 14,26! -14,26! -16,12 -26,2 -22,-20');
  return (
    toon(skull, hues.white, { shade: 5, rim: 3 }) +
    fill(ellipse(-10, 0, 6.5, 7.5), INK) +
    fill(ellipse(10, 0, 6.5, 7.5), INK) +
    fill(polygon('0,8 4,15 -4,15'), INK) +
    outline('M-5 19L-5 26M5 19L5 26', INK, 3)
  );
});
