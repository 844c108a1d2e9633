/** Tables that the start asks for but nothing reads yet: one row keeps each of them valid. */
const rows = [{ id: 1 }];

export const unread = {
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
