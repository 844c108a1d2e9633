/** Shapes of the items in the backpack. The shape defines which cells an item covers. */
export enum GridShape {
  One = 1,
  TwoHorizontal = 21,
  TwoVertical = 22,
  ThreeHorizontal = 31,
  ThreeVertical = 32,
  CornerA = 33,
  CornerB = 34,
  CornerC = 35,
  CornerD = 36,
  Square = 4,
  FourHorizontal = 41,
  FourVertical = 42,
  TShape = 50,
}

/** Items that add cells to the backpack. */
export const BACKPACK_EXPANSION_ITEMS: [id: number, shape: GridShape][] = [
  [20000, GridShape.One],
  [20001, GridShape.TwoHorizontal],
  [20002, GridShape.TwoVertical],
  [20003, GridShape.ThreeHorizontal],
  [20004, GridShape.ThreeVertical],
  [20005, GridShape.CornerA],
  [20006, GridShape.CornerB],
  [20007, GridShape.CornerC],
  [20008, GridShape.CornerD],
];
