import { fill, outline } from './draw';
import { type Hue, hues } from './palette';
import { box } from './path';

export const CELL = 110;

type Cells = readonly (readonly [number, number])[];

/** Shapes of things in the pack: covered cells, y upwards. */
export const shapes: Record<number, Cells> = {
  1: [[0, 0]],
  21: [
    [0, 0],
    [1, 0],
  ],
  22: [
    [0, 0],
    [0, 1],
  ],
  31: [
    [0, 0],
    [1, 0],
    [2, 0],
  ],
  32: [
    [0, 0],
    [0, 1],
    [0, 2],
  ],
  33: [
    [1, 1],
    [0, 1],
    [1, 0],
  ],
  34: [
    [1, 0],
    [0, 0],
    [1, 1],
  ],
  35: [
    [0, 0],
    [1, 0],
    [0, 1],
  ],
  36: [
    [0, 1],
    [0, 0],
    [1, 1],
  ],
  4: [
    [0, 0],
    [1, 0],
    [1, 1],
    [0, 1],
  ],
  42: [
    [0, 0],
    [0, 1],
    [0, 2],
    [0, 3],
  ],
  50: [
    [0, 2],
    [1, 2],
    [2, 2],
    [1, 1],
    [1, 0],
  ],
};

export function extent(cells: Cells): [width: number, height: number] {
  return [0, 1].map((axis) => (Math.max(...cells.map((cell) => cell[axis])) + 1) * CELL) as [number, number];
}

/** One rounded field over all cells of a shape. */
function field(cells: Cells, inset: number, colour: string): string {
  const [, height] = extent(cells);
  const has = (x: number, y: number): boolean => cells.some((cell) => cell[0] === x && cell[1] === y);
  const side = CELL - inset * 2;
  return cells
    .map(([x, y]) => {
      const left = x * CELL + inset;
      const top = height - (y + 1) * CELL + inset;
      return (
        fill(box(left, top, side, side, 18 - inset / 2), colour) +
        (has(x + 1, y) ? fill(box(left + side / 2, top, CELL, side), colour) : '') +
        (has(x, y + 1) ? fill(box(left, top - side / 2 - inset * 2, side, CELL), colour) : '') +
        // The middle of a square has no neighbour of its own.
        (has(x + 1, y) && has(x, y + 1) && has(x + 1, y + 1)
          ? fill(box(left + side / 2, top - CELL / 2, CELL, CELL), colour)
          : '')
      );
    })
    .join('');
}

/** Pale glass behind a thing, so that one sees which cells it takes. */
export const glass = (cells: Cells): string =>
  `<g opacity="0.32">${field(cells, 5, '#ffffff')}</g><g opacity="0.3">${field(cells, 10, '#8fd0ff')}</g>`;

/** New ground for the pack: wooden cells with a plus. */
export function ground(cells: Cells, hue: Hue = hues.wood): string {
  const [, height] = extent(cells);
  return (
    field(cells, 4, '#2b1a40') +
    cells
      .map(([x, y]) => {
        const left = x * CELL;
        const top = height - (y + 1) * CELL;
        const middle = `M${left + 55} ${top + 41}L${left + 55} ${top + 69}M${left + 41} ${top + 55}L${left + 69} ${top + 55}`;
        return (
          fill(box(left + 9, top + 9, 92, 92, 14), hue.dark) +
          fill(box(left + 9, top + 9, 92, 84, 14), hue.base) +
          fill(box(left + 15, top + 14, 80, 20, 8), hue.light, 0.5) +
          outline(middle, hue.dark, 16) +
          outline(middle, hues.cream.light, 9)
        );
      })
      .join('')
  );
}
