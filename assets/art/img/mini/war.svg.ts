import { createPictureSet, drawGlow, drawShadedShape, fillPath, place, strokePath } from '../../style/draw';
import { heroAppearances } from '../../style/heroAppearance';
import { hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';
import { weaponArtById } from '../../style/weapons';

const { pictures, draw } = createPictureSet('img/mini');

/** Draws a hand that holds a gun pointing up, with a sleeve, the palm, three fingers around the grip, and the thumb. */
const drawGrippingHand = (): string =>
  drawShadedShape(closedCurve('-20,26! 20,26! 25,60! -25,60!'), heroAppearances.shuai.shirtHue, {
    shadeWidth: 6,
    highlightWidth: 3,
  }) +
  drawShadedShape(box(-25, 22, 50, 13, 6), heroAppearances.shuai.trimHue, {
    shadeWidth: 4,
    highlightWidth: 3,
  }) +
  drawShadedShape(closedCurve('-24,24! -28,4 -20,-14 6,-18 24,-8 26,10 22,24!'), hues.white, {
    shadeWidth: 6,
    highlightWidth: 0,
  }) +
  [-14, -3, 8]
    .map((y) => drawShadedShape(box(-16, y, 43, 13, 6.5), hues.white, { shadeWidth: 4, highlightWidth: 0 }))
    .join('') +
  drawShadedShape(closedCurve('-26,16 -30,-4 -20,-20 -8,-19 -9,-8 -15,2 -14,16'), hues.white, {
    shadeWidth: 4,
    highlightWidth: 0,
  });
const createHeldGunPainter = (id: number) => (): string =>
  place(0, -24, 1.05, weaponArtById[id].draw, -90) + place(0, 26, 1, drawGrippingHand);
draw('launcher0', 130, 170, createHeldGunPainter(1005));
draw('launcher1', 130, 170, createHeldGunPainter(1010));
draw('launcher2', 130, 170, createHeldGunPainter(2000));

/** Draws a cannon wheel for All Out Attack. */
const drawCannonWheel = (x: number): string =>
  drawShadedShape(ellipse(x, 22, 29), hues.wood, { shadeWidth: 6, highlightWidth: 4 }) +
  fillPath(ellipse(x, 22, 18), hues.leather.dark) +
  [0, 60, 120]
    .map(
      (a) =>
        `<g transform="translate(${x} 22) rotate(${a})">${strokePath('M0 -18L0 18', hues.wood.light, 6)}</g>`,
    )
    .join('') +
  drawShadedShape(ellipse(x, 22, 8), hues.yellow, { shadeWidth: 2, highlightWidth: 2 });
draw(
  'cannon',
  170,
  110,
  () =>
    drawShadedShape(polygon('-58,6 -40,-34 40,-34 58,6 50,34 -50,34', 10), hues.leather, {
      shadeWidth: 9,
      highlightWidth: 5,
    }) +
    drawShadedShape(box(-48, -46, 96, 18, 8), hues.steel, { shadeWidth: 5, highlightWidth: 4 }) +
    drawCannonWheel(-50) +
    drawCannonWheel(50),
);
/** Barrel of the cannon. It points up and rotates around its middle. */
draw(
  'cannon_top',
  110,
  170,
  () =>
    drawShadedShape(
      closedCurve('-27,-70! 27,-70! 30,-30 40,14 34,50 0,66 -34,50 -40,14 -30,-30'),
      hues.blue,
      {
        shadeWidth: 10,
        highlightWidth: 6,
        innerDrawing:
          fillPath(box(-60, -34, 120, 11), hues.yellow.base) +
          fillPath(box(6, -34, 60, 11), hues.yellow.dark),
      },
    ) +
    drawShadedShape(box(-37, -81, 74, 23, 10), hues.yellow, { shadeWidth: 6, highlightWidth: 4 }) +
    fillPath(ellipse(0, -76, 24, 4.5), INK_COLOR) +
    drawShadedShape(star(0, 14, 20, 10, 5, -90, 2), hues.yellow, { shadeWidth: 3, highlightWidth: 2 }),
);

/** Draws a fort with two towers, a wall and a gate. */
const drawFort = (): string => {
  const bricks = (...places: [number, number][]): string =>
    places.map(([x, y]) => fillPath(box(x, y, 22, 9, 3), hues.cream.dark)).join('');
  const battlement = (from: number, to: number, y: number): string => {
    const step = (to - from) / 5;
    const points: [number, number][] = [];
    for (let i = 0; i < 5; i++) {
      const top = i % 2 ? y + 14 : y;
      points.push([from + i * step, top], [from + (i + 1) * step, top]);
    }
    return polygon([...points, [to, y + 34], [from, y + 34]], 2);
  };
  const tower = (x: number): string =>
    drawShadedShape(box(x - 32, -34, 64, 106, 4), hues.cream, {
      shadeWidth: 11,
      highlightWidth: 0,
      innerDrawing: bricks([x - 26, -8], [x + 4, 24], [x - 22, 50]),
    }) +
    drawShadedShape(battlement(x - 40, x + 40, -58), hues.cream, { shadeWidth: 6, highlightWidth: 0 }) +
    drawShadedShape(closedCurve(`${x - 8},26! ${x - 8},8 ${x},-2 ${x + 8},8 ${x + 8},26!`), hues.night, {
      shadeWidth: 0,
      highlightWidth: 0,
    }) +
    drawShadedShape(box(x - 3, -118, 6, 62, 2), hues.wood, { shadeWidth: 0, highlightWidth: 0 }) +
    drawShadedShape(
      closedCurve(
        `${x + 3},-117! ${x + 20},-112 ${x + 44},-116! ${x + 38},-103 ${x + 44},-90! ${x + 20},-87 ${x + 3},-90!`,
      ),
      hues.red,
      {
        shadeWidth: 5,
        highlightWidth: 3,
      },
    );
  return (
    drawShadedShape(box(-74, -14, 148, 84, 2), hues.cream, {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing: bricks([-56, 14], [40, 30], [-50, 48], [34, 6]),
    }) +
    drawShadedShape(battlement(-62, 62, -34), hues.cream, { shadeWidth: 6, highlightWidth: 0 }) +
    drawShadedShape(closedCurve('-32,72! -32,24 0,-4 32,24 32,72!'), hues.wood, {
      shadeWidth: 7,
      highlightWidth: 4,
      innerDrawing: strokePath('M-11 0L-11 80M11 0L11 80', hues.wood.dark, 4),
    }) +
    fillPath(ellipse(17, 42, 4.5), hues.yellow.base) +
    drawShadedShape(closedCurve('-17,-14! 17,-14! 17,8 0,22! -17,8'), hues.red, {
      shadeWidth: 4,
      highlightWidth: 3,
    }) +
    tower(-92) +
    tower(92)
  );
};
draw('fort_red', 280, 250, () => `<g transform="translate(0 40)">${drawFort()}</g>`);
draw(
  'portal',
  120,
  160,
  () =>
    drawGlow(0, 0, 76, [
      [0, hues.purple.light, 0.9],
      [1, hues.purple.base, 0],
    ]) +
    drawShadedShape(ellipse(0, 0, 42, 64), hues.purple, {
      shadeWidth: 0,
      highlightWidth: 6,
      innerDrawing:
        fillPath(ellipse(0, 0, 32, 52), hues.night.dark) +
        [0, 120, 240]
          .map(
            (a) =>
              `<g transform="scale(0.64 1) rotate(${a})">${fillPath(closedCurve('0,0! 14,-16 16,-36 2,-50! 30,-44 34,-18 16,0'), hues.purple.base)}</g>`,
          )
          .join('') +
        fillPath(ellipse(0, 0, 8, 12), hues.pink.light),
    }),
);

// This padlock blocks the road in Dragon War, and a weapon in Bullet Rain.
draw(
  'chain_lock',
  110,
  130,
  () =>
    strokePath('M-24 -10L-24 -28C-24 -56 24 -56 24 -28L24 -10', INK_COLOR, 22) +
    strokePath('M-24 -10L-24 -28C-24 -56 24 -56 24 -28L24 -10', hues.steel.base, 12) +
    drawShadedShape(box(-42, -14, 84, 68, 16), hues.yellow, { shadeWidth: 9, highlightWidth: 5 }) +
    fillPath(ellipse(0, 14, 9), INK_COLOR) +
    fillPath(polygon('-5,16 5,16 8,36 -8,36', 2), INK_COLOR),
);

/** Guns, forts, and obstacles between two armies. */
export default pictures;
