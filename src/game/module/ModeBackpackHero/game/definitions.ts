export { PassType } from '#game/module/lobby/PassType';

/** Status of a run. `SpawningMgr` contains the current status, and sends `Fight_RoundState` when it changes. */
export enum RoundStatus {
  /** Before the first wave, while the backpack is open. */
  NONE = 0,
  BATTLE = 1,
  /** The wave has been won, and the player is receiving its silver. */
  ONTICK = 2,
  /** Between two waves, while the backpack is open. */
  SELECTEQUIP = 3,
  END = 4,
}

/** What the player can do while the backpack is open. */
export enum PackState {
  /** The player arranges the items. */
  Arranging = 1,
  /** The player extends the backpack, and the ground around it is visible. */
  Extending = 2,
}

/** Types of items in the backpack. */
export enum PropType {
  MergeEquipment = 1,
  /** A grid piece, which enlarges the backpack. */
  Block = 2,
  Gem = 3,
}

/**
 * What happens when an item is dropped on another one. Values from 4000 on are the `RoleUnlock` IDs of the items that
 * cause the reaction. Most of them are gems.
 */
export enum ReactionType {
  Upgrade = 0,
  /** A gem is set into equipment. */
  Mosaic = 1,
  GreedyGemstone = 4000,
  MagicallyChange = 4001,
  DestinyGem = 4002,
  CopyGem = 4003,
  Sacrifice = 4004,
  CopyEquip = 4005,
  MinEquip = 4010,
  GeGeJi = 4012,
  BackPack = 4013,
  MOONCAKE = 4015,
  SWALLOW = 5000,
}

/** Shapes that the backpack can have at the start of a run, as keys of `BlockPos`. */
export enum BlockType {
  Start = 900,
  Start2 = 901,
}

/** Equipment of this merge level or a higher one is only offered for a rewarded ad. */
export const MIN_MERGE_LEVEL_REQUIRING_AD = 3;

/** Side length of a cell in px. */
export const BlockSize = 110;

type CellOffsets = readonly (readonly [x: number, y: number])[];

const THREE_BY_THREE_CELL_OFFSETS: CellOffsets = [
  [-1, 1],
  [0, 1],
  [1, 1],
  [-1, 0],
  [0, 0],
  [1, 0],
  [-1, -1],
  [0, -1],
  [1, -1],
];
const BOTTOM_ROW_CELL_OFFSETS: CellOffsets = [
  [-1, -2],
  [0, -2],
  [1, -2],
];
const LARGE_BACKPACK_CELL_OFFSETS: CellOffsets = [[-1, 2], [0, 2], ...THREE_BY_THREE_CELL_OFFSETS];

/** Cells of each shape, relative to its origin. The y axis points up. */
export const BlockPos: Readonly<Record<number, CellOffsets>> = {
  1: [[0, 0]],
  4: [
    [0, 0],
    [1, 0],
    [1, 1],
    [0, 1],
  ],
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
  41: [
    [0, 0],
    [1, 0],
    [2, 0],
    [3, 0],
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
  [BlockType.Start]: THREE_BY_THREE_CELL_OFFSETS,
  [BlockType.Start2]: [...THREE_BY_THREE_CELL_OFFSETS, ...BOTTOM_ROW_CELL_OFFSETS],
  3060: LARGE_BACKPACK_CELL_OFFSETS,
  3061: [...LARGE_BACKPACK_CELL_OFFSETS, ...BOTTOM_ROW_CELL_OFFSETS],
  4001: [
    [0, 2],
    [-1, 1],
    [0, 1],
    [1, 1],
    [-1, 0],
    [0, 0],
    [1, 0],
    [-1, -1],
    [0, -1],
    [1, -1],
    [0, -2],
    [-2, 0],
    [2, 0],
  ],
};

/**
 * The grounds, which are the areas where the backpack can be extended. The rows are listed from bottom to top, and "1"
 * is a cell.
 */
export const BlockLimt: Readonly<Record<number, readonly string[]>> = {
  1: Array(7).fill('11111'),
  2: ['00100', '01110', '11111', '11111', '11111', '01110', '00100'],
  3: ['11111', '01110', '01110', '11111', '01110', '01110', '11111'],
  4: ['01111', '11110', '01111', '11110', '01111', '11110', '01111'],
  /** Unlocked by the backpack gem. */
  10: Array(9).fill('11111'),
};

export const equipWeapon: readonly number[] = [
  1000, 1002, 1003, 1004, 1005, 1007, 1008, 1010, 1011, 1012, 1013, 1014, 1015, 1017, 1018, 1019,
];
export const equipArmor: readonly number[] = [1001, 1006, 1009, 1016];
