export { PassType } from '../PassType';

/** What the run is doing; told by `Fight_RoundState`, and read from the spawner. */
export enum RoundStatus {
  /** Before the first wave: the pack is open. */
  NONE = 0,
  BATTLE = 1,
  /** The wave is cleared: its silver comes. */
  ONTICK = 2,
  /** The pack is open between waves. */
  SELECTEQUIP = 3,
  END = 4,
}

/** The kinds of things in the backpack. */
export enum PropType {
  MergeEquipment = 1,
  /** Enlarges the pack. */
  Block = 2,
  Gem = 3,
}

/** What happens when one thing is dropped on another. From 4000 up: the gem that does it, by its `RoleUnlock` id. */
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

/** Shapes with which a pack may begin. */
export enum BlockType {
  Start = 900,
  Start2 = 901,
}

/** Offers of this merge level ask for a video. */
export const VIDEO_LEVEL = 3;

/** Side of a cell in px. */
export const BlockSize = 110;

type Cells = readonly (readonly [x: number, y: number])[];

const square: Cells = [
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
const bottomRow: Cells = [
  [-1, -2],
  [0, -2],
  [1, -2],
];
const large: Cells = [[-1, 2], [0, 2], ...square];

/** The cells of each shape, from its origin, y upward. */
export const BlockPos: Readonly<Record<number, Cells>> = {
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
  [BlockType.Start]: square,
  [BlockType.Start2]: [...square, ...bottomRow],
  3060: large,
  3061: [...large, ...bottomRow],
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

/** Grounds on which a pack may grow, from the lowest row up: "1" is a cell. */
export const BlockLimt: Readonly<Record<number, readonly string[]>> = {
  1: Array(7).fill('11111'),
  2: ['00100', '01110', '11111', '11111', '11111', '01110', '00100'],
  3: ['11111', '01110', '01110', '11111', '01110', '01110', '11111'],
  4: ['01111', '11110', '01111', '11110', '01111', '11110', '01111'],
  /** With the backpack gem. */
  10: Array(9).fill('11111'),
};

export const equipWeapon: readonly number[] = [
  1000, 1002, 1003, 1004, 1005, 1007, 1008, 1010, 1011, 1012, 1013, 1014, 1015, 1017, 1018, 1019,
];
export const equipArmor: readonly number[] = [1001, 1006, 1009, 1016];
