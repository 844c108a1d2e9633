import { BlockPos, BlockSize } from '#game/module/ModeBackpackHero/game/definitions';
import { fillPath, strokePath } from './draw';
import { type Hue, hues, INK_COLOR } from './palette';
import { box } from './path';

export { BlockPos as shapes, BlockSize as CELL };

type ShapeCells = (typeof BlockPos)[number];

export function getShapeSize(cells: ShapeCells): [width: number, height: number] {
  return [0, 1].map((axis) => (Math.max(...cells.map((cell) => cell[axis])) + 1) * BlockSize) as [
    number,
    number,
  ];
}

/** Draws one rounded area that covers all cells of a shape. */
function area(cells: ShapeCells, inset: number, color: string, radius = 18 - inset / 2): string {
  const [, height] = getShapeSize(cells);
  const has = (x: number, y: number): boolean => cells.some((cell) => cell[0] === x && cell[1] === y);
  const side = BlockSize - inset * 2;
  return cells
    .map(([x, y]) => {
      const left = x * BlockSize + inset;
      const top = height - (y + 1) * BlockSize + inset;
      return (
        fillPath(box(left, top, side, side, radius), color) +
        (has(x + 1, y) ? fillPath(box(left + side / 2, top, BlockSize, side), color) : '') +
        (has(x, y + 1) ? fillPath(box(left, top - side / 2 - inset * 2, side, BlockSize), color) : '') +
        // Fills the gap in the middle of four cells that form a square.
        (has(x + 1, y) && has(x, y + 1) && has(x + 1, y + 1)
          ? fillPath(box(left + side / 2, top - BlockSize / 2, BlockSize, BlockSize), color)
          : '')
      );
    })
    .join('');
}

/** Draws pale glass behind an item, to show which cells the item occupies. */
export const drawGlassBehindItem = (cells: ShapeCells): string =>
  `<g opacity="0.32">${area(cells, 5, '#ffffff')}</g><g opacity="0.3">${area(cells, 10, '#8fd0ff')}</g>`;

/**
 * Draws an item that adds cells to the backpack, as wooden cells with plus signs. Their corners are as round as those
 * of the bubble over locked cells.
 */
export function drawBackpackExpansion(cells: ShapeCells, hue: Hue = hues.wood): string {
  const [, height] = getShapeSize(cells);
  return (
    area(cells, 4, INK_COLOR, 34) +
    cells
      .map(([x, y]) => {
        const left = x * BlockSize;
        const top = height - (y + 1) * BlockSize;
        const middle = `M${left + 55} ${top + 41}L${left + 55} ${top + 69}M${left + 41} ${top + 55}L${left + 69} ${top + 55}`;
        return (
          fillPath(box(left + 9, top + 9, 92, 92, 28), hue.dark) +
          fillPath(box(left + 9, top + 9, 92, 84, 28), hue.base) +
          fillPath(box(left + 21, top + 14, 68, 18, 9), hue.light, 0.5) +
          strokePath(middle, hue.dark, 16) +
          strokePath(middle, hues.cream.light, 9)
        );
      })
      .join('')
  );
}
