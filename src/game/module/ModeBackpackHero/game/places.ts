import { BlockPos } from './kinds';
import type { M20_PackBlockItem } from './M20_PackBlockItem';

type Cell = Pick<M20_PackBlockItem, 'mapPos'>;

/** One number for a place that is counted in cells. */
export const placeKey = (x: number, y: number): number => 100 * Math.round(x) + Math.round(y);

/** All ways to lay a thing of that shape on these cells, each in the order of the shape's own cells. */
export function placesOf<C extends Cell>(shape: number, cells: readonly C[]): C[][] {
  const [[left, low]] = BlockPos[shape];
  const byPlace = new Map(cells.map((cell) => [placeKey(cell.mapPos.x, cell.mapPos.y), cell]));
  return cells.flatMap(({ mapPos }) => {
    const place = BlockPos[shape].map(([x, y]) =>
      byPlace.get(placeKey(mapPos.x + x - left, mapPos.y + y - low)),
    );
    return place.every((cell) => cell !== undefined) ? [place] : [];
  });
}

/** What isn't laid after so many tries has no room: the player wouldn't find it, either. */
const MOST_TRIES = 500;

/** Whether things of all these shapes find room on the cells, side by side. */
export function haveRoom(shapes: readonly number[], cells: readonly Cell[]): boolean {
  if (shapes.reduce((sum, shape) => sum + BlockPos[shape].length, 0) > cells.length) return false;
  // By number, which begins with how many cells a shape has: with the large ones first it is soon known.
  const ordered = [...shapes].sort((a, b) => b - a);
  // Many ways leave the same cells free: what comes of them is looked for once.
  const seen = new Set<string>();
  const layFrom = (next: number, free: readonly Cell[]): boolean => {
    if (next === ordered.length) return true;
    const rest = free.map(({ mapPos }) => placeKey(mapPos.x, mapPos.y)).join();
    if (seen.has(rest) || seen.size === MOST_TRIES) return false;
    seen.add(rest);
    return placesOf(ordered[next], free).some((place) =>
      layFrom(
        next + 1,
        free.filter((cell) => !place.includes(cell)),
      ),
    );
  };
  return layFrom(0, cells);
}
