import { BlockPos } from './definitions';
import type { M20_PackBlockItem } from './M20_PackBlockItem';

type Cell = Pick<M20_PackBlockItem, 'mapPos'>;

/** Returns a unique number for the position of a cell. */
export const getCellKey = (x: number, y: number): number => 100 * Math.round(x) + Math.round(y);

/**
 * Returns all ways to place a shape on the given cells. The cells of each result are in the same order as those of the
 * shape.
 */
export function findPlacements<C extends Cell>(shape: number, cells: readonly C[]): C[][] {
  const [[left, bottom]] = BlockPos[shape];
  const cellByKey = new Map(cells.map((cell) => [getCellKey(cell.mapPos.x, cell.mapPos.y), cell]));
  return cells.flatMap(({ mapPos }) => {
    const placement = BlockPos[shape].map(([x, y]) =>
      cellByKey.get(getCellKey(mapPos.x + x - left, mapPos.y + y - bottom)),
    );
    return placement.every((cell) => cell !== undefined) ? [placement] : [];
  });
}

/** The search gives up after this many steps. A solution that takes longer would be too hard for the player to find. */
const MAX_PLACEMENT_SEARCH_STEPS = 500;

/** Whether items with all these shapes fit on the cells at the same time. */
export function canPlaceAllShapes(shapes: readonly number[], cells: readonly Cell[]): boolean {
  if (shapes.reduce((sum, shape) => sum + BlockPos[shape].length, 0) > cells.length) return false;
  // Place large shapes first, because they narrow down the search the most. Shape IDs begin with the number of cells.
  const sortedShapes = [...shapes].sort((a, b) => b - a);
  // The sets of free cells that have already been searched. Different placements may lead to the same set.
  const searchedKeys = new Set<string>();
  const placeFrom = (index: number, freeCells: readonly Cell[]): boolean => {
    if (index === sortedShapes.length) return true;
    const key = freeCells.map(({ mapPos }) => getCellKey(mapPos.x, mapPos.y)).join();
    if (searchedKeys.has(key) || searchedKeys.size === MAX_PLACEMENT_SEARCH_STEPS) return false;
    searchedKeys.add(key);
    return findPlacements(sortedShapes[index], freeCells).some((placement) =>
      placeFrom(
        index + 1,
        freeCells.filter((cell) => !placement.includes(cell)),
      ),
    );
  };
  return placeFrom(0, cells);
}
