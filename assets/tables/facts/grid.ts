/** Shapes of the things in the backpack, by the cells that they cover. */
export enum Grid {
  One = 1,
  TwoAcross = 21,
  TwoUp = 22,
  ThreeAcross = 31,
  ThreeUp = 32,
  CornerA = 33,
  CornerB = 34,
  CornerC = 35,
  CornerD = 36,
  Square = 4,
  FourAcross = 41,
  FourUp = 42,
  Tee = 50,
}

/** Pieces that enlarge the pack. */
export const GRID_PIECES: [id: number, shape: Grid][] = [
  [20000, Grid.One],
  [20001, Grid.TwoAcross],
  [20002, Grid.TwoUp],
  [20003, Grid.ThreeAcross],
  [20004, Grid.ThreeUp],
  [20005, Grid.CornerA],
  [20006, Grid.CornerB],
  [20007, Grid.CornerC],
  [20008, Grid.CornerD],
];
