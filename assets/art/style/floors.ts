import { drawHighlight, fillPath, place, strokePath } from './draw';
import { type Hue, hues } from './palette';
import { closedCurve, ellipse, polygon, taperedLine } from './path';

interface FloorTile {
  width: number;
  height: number;
  groundHue: Hue;
  random(): number;
  /** Draws `art`. If it extends beyond the upper or lower edge, it is repeated at the opposite edge. */
  drawWrapped(y: number, maxExtent: number, art: (y: number) => string): string;
}

/**
 * Draws the floor of a landscape, on which the dragons crawl. Each has a different floor, which must not distract from
 * the dragons.
 */
export type FloorPainter = (tile: FloorTile) => string;

const round = Math.round;

/**
 * Returns the x coordinate of the footpath's middle at the height `y`. The footpath continues seamlessly in the next
 * tile.
 */
const getFootpathCenterX = ({ width, height }: FloorTile, y: number): number => {
  const turn = (y / height) * 2 * Math.PI;
  return width / 2 + 95 * Math.sin(turn + 0.6) + 32 * Math.sin(2 * turn);
};

/** Returns the outline of the footpath, which has uneven edges. */
function getFootpathOutline(tile: FloorTile, halfWidth: number): string {
  const ys = Array.from({ length: 37 }, (_, i) => (i - 1) * (tile.height / 34));
  const edge = (side: number) =>
    ys.map((y): [number, number] => {
      const turn = (y / tile.height) * 2 * Math.PI;
      return [
        round(getFootpathCenterX(tile, y) + side * (halfWidth + 7 * Math.sin(turn * 7 + side))),
        round(y),
      ];
    });
  return closedCurve([...edge(-1), ...edge(1).reverse()]);
}

const drawAtScatteredPositions = (
  { width, height, random, drawWrapped }: FloorTile,
  count: number,
  maxExtent: number,
  art: (x: number, y: number, i: number) => string,
): string => {
  let body = '';
  for (let i = 0; i < count; i++) {
    const x = round(110 + random() * (width - 220));
    body += drawWrapped(round((i + 0.2 + random() * 0.6) * (height / count)), maxExtent, (y) => art(x, y, i));
  }
  return body;
};

const createDirtPathPainter =
  (color: string): FloorPainter =>
  (tile) =>
    fillPath(getFootpathOutline(tile, 74), tile.groundHue.dark, 0.45) +
    fillPath(getFootpathOutline(tile, 64), color, 0.55) +
    drawAtScatteredPositions(tile, 16, 30, (_, y, i) => {
      const x = getFootpathCenterX(tile, y) + ((i * 47) % 90) - 45;
      return (
        fillPath(ellipse(x, y + 3, 11, 7), tile.groundHue.dark, 0.6) + fillPath(ellipse(x, y, 10, 6), color)
      );
    });

/** Draws dunes that are light at the top and dark at the bottom. */
const drawDunes: FloorPainter = (tile) =>
  drawAtScatteredPositions(tile, 13, 90, (x, y, i) => {
    const halfWidth = 130 + ((i * 53) % 90);
    const ridge = (dy: number, thick: number) =>
      taperedLine([
        [x - halfWidth, y + 34 + dy, 1],
        [x - halfWidth * 0.4, y - 4 + dy, thick],
        [x + halfWidth * 0.3, y + 4 + dy, thick],
        [x + halfWidth, y + 44 + dy, 1],
      ]);
    return (
      fillPath(ridge(16, 40), tile.groundHue.dark, 0.4) + fillPath(ridge(0, 18), tile.groundHue.light, 0.95)
    );
  });

/** Draws a frozen stream. */
const ice: FloorPainter = (tile) =>
  fillPath(getFootpathOutline(tile, 92), '#a9cdf0', 0.8) +
  fillPath(getFootpathOutline(tile, 82), '#c3e9fb') +
  drawAtScatteredPositions(tile, 15, 60, (_, y, i) => {
    const x = getFootpathCenterX(tile, y) + ((i * 61) % 90) - 45;
    return i % 3
      ? strokePath(`M${x - 30} ${y + 30}L${x + 6} ${y - 8}L${x + 34} ${y - 30}`, '#ffffff', 7)
      : strokePath(
          `M${x - 34} ${y}L${x - 6} ${y + 9}L${x + 12} ${y - 8}L${x + 36} ${y}M${x - 6} ${y + 9}L${x - 2} ${y + 30}`,
          '#8fc4ea',
          4,
        );
  });

/** Draws a shoreline with the sea on the right. */
const drawShoreline: FloorPainter = ({ width, height, groundHue }) => {
  const beach = (x: number) => {
    const points = Array.from({ length: 36 }, (_, i) => {
      const turn = ((i - 1) / 34) * 2 * Math.PI;
      return `${round(x + 26 * Math.sin(turn * 2) + 12 * Math.sin(turn * 5 + 1))},${(i - 1) * 50}`;
    });
    return closedCurve(`${points.join(' ')}! ${width + 60},${height + 50}! ${width + 60},-50!`);
  };
  return (
    fillPath(beach(540), groundHue.dark, 0.55) +
    fillPath(beach(572), '#fffdf0') +
    fillPath(beach(583), '#86d3d2') +
    fillPath(beach(608), '#b5e6e0') +
    fillPath(beach(614), '#5cb9c4') +
    fillPath(beach(660), '#4199b0')
  );
};

/** Draws still pools with lily pads. */
const drawPonds: FloorPainter = (tile) =>
  drawAtScatteredPositions(tile, 7, 130, (x0, y, i) => {
    const x = i % 2 ? 130 + x0 * 0.25 : tile.width - 130 - x0 * 0.25;
    const pool = (extraRadius: number, dy: number) =>
      closedCurve(
        Array.from({ length: 9 }, (_, k): [number, number] => {
          const r = 92 + ((k * 31 + i * 17) % 34) + extraRadius;
          return [
            x + Math.cos((k * 2 * Math.PI) / 9) * r * 1.15,
            y + dy + Math.sin((k * 2 * Math.PI) / 9) * r * 0.6,
          ];
        }),
      );
    const leaf = (dx: number, dy: number, r: number) =>
      fillPath(ellipse(x + dx, y + dy + 4, r, r * 0.6), '#2f6f74', 0.6) +
      fillPath(
        polygon(
          [
            [x + dx, y + dy],
            [x + dx + r, y + dy - r * 0.35],
            [x + dx + r * 0.3, y + dy - r * 0.6],
            [x + dx - r * 0.7, y + dy - r * 0.45],
            [x + dx - r, y + dy + r * 0.1],
            [x + dx - r * 0.4, y + dy + r * 0.55],
            [x + dx + r * 0.6, y + dy + r * 0.5],
          ],
          r * 0.3,
        ),
        '#8fd890',
      );
    return (
      fillPath(pool(14, 0), tile.groundHue.dark) +
      fillPath(pool(0, 5), '#3f8f92') +
      fillPath(pool(-16, 12), '#57ada6') +
      leaf(-34, 6, 24) +
      leaf(28, 26, 18) +
      drawHighlight(x + 20, y - 22, 26, 4, -6, 0.5)
    );
  });

/** Draws stone terraces, each with a shaded lower edge. */
const drawTerraces: FloorPainter = (tile) =>
  drawAtScatteredPositions(tile, 8, 200, (x, y, i) => {
    const step = (extraRadius: number, dy: number) =>
      closedCurve(
        Array.from({ length: 10 }, (_, k): [number, number] => {
          const r = 120 + ((k * 43 + i * 29) % 60) + extraRadius;
          return [
            x + Math.cos((k * Math.PI) / 5) * r * 1.35,
            y + dy + Math.sin((k * Math.PI) / 5) * r * 0.62,
          ];
        }),
      );
    return (
      fillPath(step(0, 16), tile.groundHue.dark, 0.85) +
      fillPath(step(0, 0), tile.groundHue.base) +
      fillPath(step(-14, -2), tile.groundHue.light, 0.55)
    );
  });

/** Draws cracks in the ground with fire below. */
const drawLavaCracks: FloorPainter = (tile) => {
  const { groundHue } = tile;
  return drawAtScatteredPositions(tile, 9, 150, (x, y, i) => {
    const flip = i % 2 ? 1 : -1;
    const crack: [number, number, number][] = [-150, -96, -52, -8, 40, 92, 146].map((dx, k) => [
      x + dx * flip,
      y + ((k * 37 + i * 23) % 46) - 23 + dx * 0.25,
      [1, 9, 15, 20, 14, 10, 1][k],
    ]);
    const [, , from, , to] = crack;
    const branch: [number, number, number][] = [
      [from[0], from[1], 11],
      [from[0] - 14 * flip, from[1] - 34, 8],
      [from[0] - 44 * flip, from[1] - 62, 1],
    ];
    const other: [number, number, number][] = [
      [to[0], to[1], 11],
      [to[0] + 22 * flip, to[1] + 36, 7],
      [to[0] + 14 * flip, to[1] + 70, 1],
    ];
    const getCrackOutlines = (by: number) =>
      [crack, branch, other].map((path) =>
        taperedLine(
          path.map(([px, py, w]) => [px, py, w + by]),
          1,
        ),
      );
    return (
      getCrackOutlines(38)
        .map((d) => fillPath(d, '#ff5a2a', 0.13))
        .join('') +
      getCrackOutlines(12)
        .map((d) => fillPath(d, groundHue.dark))
        .join('') +
      getCrackOutlines(2)
        .map((d) => fillPath(d, '#f4622a'))
        .join('') +
      getCrackOutlines(-6)
        .map((d) => fillPath(d, '#ffc04a'))
        .join('')
    );
  });
};

/** Draws stepping stones through a garden, with petals blown in by the wind. */
const drawSteppingStones: FloorPainter = (tile) => {
  let body = '';
  for (let i = 0; i < 17; i++) {
    const at = (i + 0.5) * (tile.height / 17);
    const x = getFootpathCenterX(tile, at) + (i % 2 ? 26 : -26);
    const stone = (y: number, dy: number) =>
      closedCurve([
        [x - 50, y + dy],
        [x - 30, y - 25 + dy],
        [x + 22, y - 28 + dy],
        [x + 52, y - 4 + dy],
        [x + 32, y + 24 + dy],
        [x - 26, y + 26 + dy],
      ]);
    body += tile.drawWrapped(
      at,
      50,
      (y) =>
        fillPath(stone(y, 9), tile.groundHue.dark) +
        fillPath(stone(y, 0), '#e2e8c8') +
        fillPath(ellipse(x - 12, y - 9, 20, 7), '#f6f9e4'),
    );
  }
  return (
    body +
    drawAtScatteredPositions(tile, 60, 20, (x, y, i) =>
      place(
        x,
        y,
        1,
        () => fillPath(closedCurve('0,-7 7,0 0,7 -5,0'), i % 3 ? '#ffb3d2' : '#ffffff'),
        (i * 47) % 360,
      ),
    )
  );
};

/** Draws ground made of wafer, with a path of icing. */
const drawWaferFloor: FloorPainter = (tile) => {
  const { width, height, groundHue } = tile;
  const step = height / 10;
  let lines = '';
  for (let i = -6; i < 17; i++) {
    lines += `M0 ${round(i * step)}L${width} ${round((i + 4) * step)}M0 ${round(i * step)}L${width} ${round((i - 4) * step)}`;
  }
  return (
    `<g opacity="0.5">${strokePath(lines, groundHue.dark, 9)}</g>` +
    fillPath(getFootpathOutline(tile, 80), groundHue.dark, 0.9) +
    fillPath(getFootpathOutline(tile, 72), '#ffeaf4') +
    drawAtScatteredPositions(tile, 34, 20, (_, y, i) => {
      const x = getFootpathCenterX(tile, y) + ((i * 43) % 110) - 55;
      const color = [hues.teal.base, hues.yellow.base, hues.purple.base, hues.pink.base][i % 4];
      return place(x, y, 1, () => strokePath('M-6 0L6 0', color, 7), (i * 67) % 180);
    })
  );
};

/** Draws flagstones, some of which are missing. */
const drawFlagstones: FloorPainter = (tile) => {
  const { groundHue, height } = tile;
  const rows = 17;
  let body = '';
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < 5; column++) {
      if ((row * 5 + column * 3 + ((row * column) % 4)) % 7 === 0) continue;
      const y = row * (height / rows) + 4;
      const x = 82 + column * 124 + (row % 2 ? -34 : 12);
      const w = 114;
      const h = height / rows - 9;
      const slab = (dy: number) =>
        polygon(
          [
            [x, y + dy],
            [x + w, y + dy],
            [x + w, y + h + dy],
            [x, y + h + dy],
          ],
          13,
        );
      body +=
        fillPath(slab(6), groundHue.dark, 0.9) +
        fillPath(slab(0), (row + column * 2) % 3 ? groundHue.base : groundHue.light, 0.9);
      if ((row * 3 + column) % 6 === 1)
        body += strokePath(`M${x + 20} ${y}L${x + 44} ${y + 34}L${x + 34} ${y + 58}`, groundHue.dark, 4);
    }
  }
  return body;
};

/** Returns a function that draws another floor and adds spots of sunlight, which falls through leaves. */
const createSunlightSpotsPainter =
  (drawFloorBelow: FloorPainter): FloorPainter =>
  (tile) =>
    drawFloorBelow(tile) +
    drawAtScatteredPositions(tile, 30, 50, (x, y, i) =>
      fillPath(ellipse(x, y, 22 + ((i * 13) % 30), 12 + ((i * 7) % 14)), '#e6ff9a', 0.22),
    );

export const floorPainters = {
  dirtPath: createDirtPathPainter,
  dunes: drawDunes,
  ice,
  shoreline: drawShoreline,
  pools: drawPonds,
  terraces: drawTerraces,
  lavaCracks: drawLavaCracks,
  steppingStones: drawSteppingStones,
  wafer: drawWaferFloor,
  flagstones: drawFlagstones,
  sunSpots: createSunlightSpotsPainter,
};
