import { BlockPos, BlockSize } from '#game/module/ModeBackpackHero/game/kinds';
import { fill, outline } from './draw';
import { type Hue, hues, INK } from './palette';
import { box } from './path';

export { BlockPos as shapes, BlockSize as CELL };

type Cells = (typeof BlockPos)[number];

export function extent(cells: Cells): [width: number, height: number] {
  return [0, 1].map((axis) => (Math.max(...cells.map((cell) => cell[axis])) + 1) * BlockSize) as [
    number,
    number,
  ];
}

/** One rounded field over all cells of a shape. */
function field(cells: Cells, inset: number, colour: string, radius = 18 - inset / 2): string {
  const [, height] = extent(cells);
  const has = (x: number, y: number): boolean => cells.some((cell) => cell[0] === x && cell[1] === y);
  const side = BlockSize - inset * 2;
  return cells
    .map(([x, y]) => {
      const left = x * BlockSize + inset;
      const top = height - (y + 1) * BlockSize + inset;
      return (
        fill(box(left, top, side, side, radius), colour) +
        (has(x + 1, y) ? fill(box(left + side / 2, top, BlockSize, side), colour) : '') +
        (has(x, y + 1) ? fill(box(left, top - side / 2 - inset * 2, side, BlockSize), colour) : '') +
        // The middle of a square has no neighbour of its own.
        (has(x + 1, y) && has(x, y + 1) && has(x + 1, y + 1)
          ? fill(box(left + side / 2, top - BlockSize / 2, BlockSize, BlockSize), colour)
          : '')
      );
    })
    .join('');
}

/** Pale glass behind a thing, so that one sees which cells it takes. */
export const glass = (cells: Cells): string =>
  `<g opacity="0.32">${field(cells, 5, '#ffffff')}</g><g opacity="0.3">${field(cells, 10, '#8fd0ff')}</g>`;

/** New ground for the pack: wooden cells with a plus, as round as the bubble around those that ask for a video. */
export function ground(cells: Cells, hue: Hue = hues.wood): string {
  const [, height] = extent(cells);
  return (
    field(cells, 4, INK, 34) +
    cells
      .map(([x, y]) => {
        const left = x * BlockSize;
        const top = height - (y + 1) * BlockSize;
        const middle = `M${left + 55} ${top + 41}L${left + 55} ${top + 69}M${left + 41} ${top + 55}L${left + 69} ${top + 55}`;
        return (
          fill(box(left + 9, top + 9, 92, 92, 28), hue.dark) +
          fill(box(left + 9, top + 9, 92, 84, 28), hue.base) +
          fill(box(left + 21, top + 14, 68, 18, 9), hue.light, 0.5) +
          outline(middle, hue.dark, 16) +
          outline(middle, hues.cream.light, 9)
        );
      })
      .join('')
  );
}
