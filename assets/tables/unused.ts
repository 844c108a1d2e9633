/**
 * Tables that the game loads at startup, although no code uses them yet. Each table needs at least one row to be valid.
 */
const rows = [{ id: 1 }];

export const unusedTables = {
  LvOutside: rows,
  LvInside: rows,
  MiniGameEquip: rows,
  Tower: rows,
  BagBuff: rows,
  TowerCoinReward: rows,
  TowerAmethystReward: rows,
  Map: rows,
  dmmRole: rows,
  dmmItem: rows,
  randomName: rows,
  BuildModeSkiilpool: rows,
  MonsterLv: rows,
  Skill: rows,
};
