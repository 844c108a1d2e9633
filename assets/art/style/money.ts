/*
 * Builds the goods as strings of SVG markup. Each function turns lists of points into path data,
 * passes them to the drawing helpers and joins the results. Whatever comes later in a sum is
 * painted over what came before, so the order of the terms is the layering. No state is shared.
 * The `symbol` of `coin` is path data, because the coin fills it itself, whereas `drawTicket`,
 * `drawSack` and `drawMedal` insert theirs as finished markup.
 */
import { clip, drawGlow, drawHighlight, drawShadedShape, fillPath, line, place, strokePath } from './draw';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon, star } from './path';

/** This file draws coins, diamonds and other goods. Each is drawn around (0, 0) and is about 90 px wide. */

/** Draws a thick coin with an embossed symbol. It is slightly turned to the side. */
export function coin(hue: Hue = hues.yellow, symbol: string = star(-3, -1, 19, 9.5, 5, -90, 4)): string {
  // The face covers x from -41 to 33 and the rim behind it from -32 to 42, which leaves a strip of
  // edge up to 9 px wide on the right. The symbol is filled twice, dark and then light, with the
  // light copy moved up and left so that a dark edge remains at its lower right.
  const face = ellipse(-4, 0, 37, 40);
  return (
    drawShadedShape(ellipse(5, 1, 37, 40), { ...hue, base: hue.dark }, { shadeWidth: 0, highlightWidth: 0 }) +
    line('33,-22 38,-18', hue.light, 3) +
    drawShadedShape(face, hue, { shadeWidth: 0, highlightWidth: 4 }) +
    fillPath(ellipse(-4, 0, 28, 31), hue.dark) +
    clip(ellipse(-4, 0, 28, 31), fillPath(ellipse(-2, 3, 28, 31), hue.base)) +
    fillPath(symbol, hue.dark) +
    `<g transform="translate(-1.5 -2.5)">${fillPath(symbol, hue.light)}</g>` +
    drawHighlight(-24, -21, 9, 4, -50)
  );
}

export function drawEnergyBolt(hue: Hue = hues.yellow): string {
  // The white line lies just inside the long upper left edge and runs nearly parallel to it, so it
  // must move along with the first two points.
  const d = polygon('8,-46 -30,8 -6,8 -16,46 32,-14 6,-14 24,-46', 6);
  return drawShadedShape(d, hue, { shadeWidth: 8, highlightWidth: 4 }) + line('4,-36 -10,-16', '#ffffff', 5);
}

/** Draws a gemstone with a brilliant cut. */
export function drawDiamond(hue: Hue = hues.blue): string {
  // The facets have sharp corners while this outline is rounded, so it also serves as the clip
  // that trims them.
  const whole = polygon('-42,-10 -24,-36 24,-36 42,-10 0,42', 5);
  // Two facets are left out and show the base colour below: the middle one of the lower half and
  // the one right of the centre at the top.
  const facets =
    fillPath(polygon('-42,-10 -24,-36 -14,-10'), hue.light) +
    fillPath(polygon('-24,-36 0,-36 -14,-10'), '#ffffff', 0.75) +
    fillPath(polygon('0,-36 -14,-10 14,-10'), hue.light) +
    fillPath(polygon('24,-36 42,-10 14,-10'), hue.dark) +
    fillPath(polygon('-42,-10 -14,-10 0,42'), hue.light, 0.55) +
    fillPath(polygon('42,-10 14,-10 0,42'), hue.dark);
  // The outline follows the facet lines so that it lies over their ends, and the sparkle comes
  // last because it reaches past the edge.
  return (
    clip(whole, fillPath(whole, hue.base) + facets) +
    strokePath('M-42 -10L42 -10M-14 -10L0 40L14 -10M-24 -36L-14 -10L0 -36L14 -10L24 -36', hue.dark, 1.6) +
    strokePath(whole) +
    drawSparkle(27, -25, 11)
  );
}

/**
 * Draws a star with four narrow tips that point up, right, down and left. `size` is the distance
 * from the centre to a tip, so a size of 11 gives a sparkle about 22 px across.
 */
export function drawSparkle(x: number, y: number, size: number, color = '#ffffff'): string {
  return fillPath(star(x, y, size, size * 0.22, 4, -90, 1), color);
}

/** Draws a cluster of rough crystals. */
export function drawCrystals(hue: Hue): string {
  // `x` is the middle of the shard, `w` half its width and `top` the height of its tip. The foot
  // is at y = 34 for each shard.
  const drawShard = (x: number, w: number, top: number, angle: number): string => {
    const d = polygon(
      [
        [x - w, 34],
        [x - w, top + w],
        [x, top],
        [x + w, top + w * 1.2],
        [x + w, 34],
      ],
      3,
    );
    // The lit left side of the shard. It repeats the left edge and the tip of `d`, so both lists
    // have to change together.
    const side = fillPath(
      polygon([
        [x - w, 34],
        [x - w, top + w],
        [x, top],
        [x - w * 0.2, top + w * 1.4],
        [x - w * 0.2, 34],
      ]),
      hue.light,
    );
    // The rotation is around (0, 34), the same foot for the three shards, so they fan out from one
    // spot. Negative angles lean to the left.
    return `<g transform="rotate(${angle} 0 34)">${drawShadedShape(d, hue, { shadeWidth: 7, highlightWidth: 0, innerDrawing: side })}</g>`;
  };
  // The tall shard comes after the two leaning ones to stand in front of them, and the rock comes
  // last to hide the feet.
  return (
    drawShard(-4, 11, -16, -38) +
    drawShard(4, 11, -18, 36) +
    drawShard(0, 15, -42, 0) +
    drawShadedShape(
      closedCurve('-40,36 -22,24 0,29 22,24 40,36 20,43 -20,43'),
      { light: hue.base, base: hue.dark, dark: INK_COLOR },
      { shadeWidth: 0 },
    )
  );
}

export function drawGoldBar(hue: Hue = hues.yellow): string {
  // Front, right end and top use the base, dark and light tones. Neighbouring faces repeat each
  // other's corners, such as (20, -16), which belongs to all three.
  return (
    drawShadedShape(polygon('-44,28 -30,-16 20,-16 34,28', 4), hue, { shadeWidth: 5 }) +
    drawShadedShape(
      polygon('34,28 20,-16 34,-26 46,14', 4),
      { ...hue, base: hue.dark },
      { shadeWidth: 0, highlightWidth: 0 },
    ) +
    drawShadedShape(
      polygon('-30,-16 -14,-28 34,-28 20,-16', 4),
      { ...hue, base: hue.light },
      { shadeWidth: 0, highlightWidth: 0 },
    ) +
    strokePath(box(-24, -4, 36, 18, 5), hue.dark, 3) +
    drawSparkle(-26, -18, 12)
  );
}

export function drawFlask(hue: Hue): string {
  // The two sharp corners at y = -22 end the neck. They disappear under the collar, which covers y
  // from -30 to -19. `hue` colours the liquid and its bubbles, while the glass keeps its own
  // colour.
  const body = closedCurve('-12,-22! -12,-8 -34,16 -20,40 0,42 20,40 34,16 12,-8 12,-22!');
  return (
    drawShadedShape(body, hues.ice, {
      shadeWidth: 0,
      innerDrawing:
        fillPath(closedCurve('-40,8 -16,3 8,10 40,4 40,50 -40,50'), hue.base) +
        fillPath(closedCurve('-6,50 20,40 30,10 40,4 40,50'), hue.dark),
    }) +
    drawShadedShape(box(-17, -30, 34, 11, 5), hues.white) +
    drawShadedShape(box(-11, -44, 22, 15, 4), hues.wood) +
    fillPath(ellipse(-8, 24, 5), hue.light) +
    fillPath(ellipse(6, 17, 3.5), hue.light) +
    drawHighlight(-19, 9, 7, 3, -55)
  );
}

/** Draws a door key with a round handle. */
export function key(hue: Hue): string {
  const body = drawShadedShape(polygon('-7,-8 7,-8 7,14 23,14 23,25 16,25 16,31 23,31 23,42 -7,42', 3), hue, {
    shadeWidth: 4,
    highlightWidth: 3,
  });
  const bow = ellipse(0, -20, 25, 23);
  // SVG applies the rightmost transform first, so the key is moved up by 2 and then turned
  // clockwise, which brings the handle to the upper right. The hole is painted in ink, not cut
  // out.
  return `<g transform="rotate(35) translate(0 -2)">${body}${drawShadedShape(bow, hue, { shadeWidth: 7, highlightWidth: 4 })}${fillPath(ellipse(0, -20, 11, 10), INK_COLOR)}${drawHighlight(-14, -31, 6, 3)}</g>`;
}

/** Draws a jigsaw piece, the symbol for fragments of heroes and equipment. */
export function drawPuzzlePiece(hue: Hue): string {
  // The top and right edges bulge outwards into tabs, and the bottom edge has a notch. The left
  // edge is straight because both of its ends are marked as corners.
  const d = closedCurve(
    '-30,-22! -10,-22 -12,-30 0,-40 12,-30 10,-22 30,-22! 30,-6 38,-8 46,3 38,14 30,12 30,36! 10,36 12,28 0,20 -12,28 -10,36 -30,36!',
    0.4,
  );
  return drawShadedShape(d, hue, { shadeWidth: 8, highlightWidth: 4 }) + drawHighlight(-20, -13, 7, 3.2);
}

/** Draws a heap of jigsaw pieces. */
export function drawPuzzlePieces(hue: Hue): string {
  // The rear piece is smaller and one tone darker: the base tone serves as its light and the ink
  // as its dark.
  return (
    place(17, 16, 0.66, () => drawPuzzlePiece({ light: hue.base, base: hue.dark, dark: INK_COLOR }), 22) +
    place(-7, -5, 0.86, () => drawPuzzlePiece(hue), -10)
  );
}

/** Draws a paper ticket with a symbol in the middle. */
export function drawTicket(hue: Hue, symbol: string): string {
  const d = closedCurve('-44,-28! 44,-28! 44,-9! 37,0 44,9! 44,28! -44,28! -44,9! -37,0 -44,-9!', 0.5);
  // `replace` with a string changes only the first match, which adds the dashes to the element
  // from `strokePath`. This needs a self-closing tag; without "/>" the lines would stay solid. The
  // symbol is inside the group, so it is tilted and scaled too.
  return `<g transform="rotate(-12) scale(0.94)">${drawShadedShape(d, hue, {
    shadeWidth: 6,
    highlightWidth: 4,
    innerDrawing: strokePath('M-24 -30L-24 30M26 -30L26 30', hue.dark, 2.5).replace(
      '/>',
      ' stroke-dasharray="5 6"/>',
    ),
  })}${symbol}</g>`;
}

/** Draws the play symbol, which marks everything that players get by watching an ad. */
export function drawPlaySymbol(size = 1): string {
  // The fill covers the inner half of the 7 px stroke, so 3.5 px of outline remain. `size` scales
  // the outline as well: at 2 it is 7 px wide.
  const d = polygon('-11,-16 17,0 -11,16', 5);
  return `<g transform="scale(${size})">${strokePath(d, INK_COLOR, 7)}${fillPath(d, '#ffffff')}</g>`;
}

export function ball(hue: Hue, stars: number): string {
  // The index is the number of stars, from 0 for a plain ball to 7. Any other number finds no
  // entry and fails at the `map` below.
  const starPositions: (readonly [number, number])[][] = [
    [],
    [[0, 0]],
    [
      [-10, 5],
      [10, -5],
    ],
    [
      [0, -12],
      [-11, 8],
      [11, 8],
    ],
    [
      [-10, -10],
      [10, -10],
      [-10, 10],
      [10, 10],
    ],
    [
      [0, -15],
      [-15, -3],
      [15, -3],
      [-9, 14],
      [9, 14],
    ],
    [
      [-9, -15],
      [9, -15],
      [-17, 1],
      [17, 1],
      [-9, 16],
      [9, 16],
    ],
    [
      [0, 0],
      [0, -19],
      [0, 19],
      [-17, -9],
      [17, -9],
      [-17, 10],
      [17, 10],
    ],
  ];
  // Up to four stars have centres at least 20 px apart, enough for a radius of 10. With six the
  // closest are 17 px apart, so larger groups use 8.
  const size = stars > 4 ? 8 : 10;
  const symbols = starPositions[stars]
    .map(([x, y]) => fillPath(star(x, y + 2, size, size * 0.48, 5, -90, 1.5), hues.red.dark))
    .join('');
  return (
    drawShadedShape(ellipse(0, 0, 40), hue, {
      shadeWidth: 10,
      highlightWidth: 4,
      innerDrawing: drawGlow(8, 14, 34, [
        [0, '#ffffff', 0.5],
        [1, '#ffffff', 0],
      ]),
    }) +
    symbols +
    drawHighlight(-18, -22, 12, 6, -38)
  );
}

/** Draws a tied sack with a symbol on it. */
export function drawSack(hue: Hue, symbol: string): string {
  // The neck and the belly meet at y = -20, and the red band is drawn after both to cover the
  // seam.
  return (
    drawShadedShape(closedCurve('-18,-38 -8,-32 0,-38 9,-32 19,-38 12,-20 -12,-20'), hue, { shadeWidth: 4 }) +
    drawShadedShape(closedCurve('-12,-20 -36,4 -38,32 -18,42 18,42 38,32 36,4 12,-20'), hue, {
      shadeWidth: 9,
      highlightWidth: 4,
    }) +
    drawShadedShape(box(-16, -25, 32, 10, 5), hues.red, { shadeWidth: 3, highlightWidth: 2 }) +
    symbol +
    drawHighlight(-24, 4, 7, 3, -60)
  );
}

export function drawParcel(paperHue: Hue, ribbonHue: Hue): string {
  // The lid overlaps the top 5 px of the body and the knot covers the point where both loops meet,
  // so these terms have to stay in this order.
  return (
    drawShadedShape(box(-34, -8, 68, 48, 7), paperHue, {
      shadeWidth: 8,
      innerDrawing:
        fillPath(box(-9, -10, 18, 52), ribbonHue.base) + fillPath(box(3, -10, 6, 52), ribbonHue.dark),
    }) +
    drawShadedShape(box(-40, -22, 80, 19, 6), paperHue, {
      shadeWidth: 5,
      innerDrawing: fillPath(box(-10, -24, 20, 24), ribbonHue.light),
    }) +
    drawShadedShape(closedCurve('0,-22! -24,-46 -34,-30 -20,-21'), ribbonHue, { shadeWidth: 5 }) +
    drawShadedShape(closedCurve('0,-22! 24,-46 34,-30 20,-21'), ribbonHue, { shadeWidth: 5 }) +
    drawShadedShape(ellipse(0, -24, 8, 7), ribbonHue, { shadeWidth: 3 })
  );
}

export function drawMedal(hue: Hue, ribbonHue: Hue, symbol: string): string {
  // The rosette covers the lower ends of the ribbons. Its centre is (0, 14), and `symbol` is not
  // moved, so it must be drawn around that point.
  return (
    drawShadedShape(polygon('-26,-44 -4,-44 12,0 -8,6', 2), ribbonHue, { shadeWidth: 4 }) +
    drawShadedShape(
      polygon('26,-44 4,-44 -12,0 8,6', 2),
      { ...ribbonHue, base: ribbonHue.dark },
      { shadeWidth: 0 },
    ) +
    drawShadedShape(star(0, 14, 30, 25, 12, -90, 4), hue, { shadeWidth: 6, highlightWidth: 3 }) +
    fillPath(ellipse(0, 14, 19), hue.dark) +
    fillPath(ellipse(1, 15, 17.5), hue.base) +
    symbol
  );
}

export function drawTrophy(hue: Hue = hues.yellow): string {
  // The handles are stroked in ink and then more narrowly in colour, which leaves 4 px of outline
  // on each side. The cup comes later and hides their ends.
  return (
    strokePath('M-24 -26C-50 -30 -46 6 -18 4M24 -26C50 -30 46 6 18 4', INK_COLOR, 15) +
    strokePath('M-24 -26C-50 -30 -46 6 -18 4M24 -26C50 -30 46 6 18 4', hue.dark, 7) +
    drawShadedShape(polygon('-6,12 6,12 9,30 -9,30', 1), hue) +
    drawShadedShape(box(-22, 28, 44, 14, 5), hues.wood, { shadeWidth: 4 }) +
    drawShadedShape(closedCurve('-28,-40! 28,-40! 27,-8 12,14 -12,14 -27,-8'), hue, {
      shadeWidth: 9,
      highlightWidth: 4,
    }) +
    fillPath(star(0, -15, 13, 6.2, 5, -90, 2), hue.light) +
    drawHighlight(-19, -24, 8, 3, -80)
  );
}
