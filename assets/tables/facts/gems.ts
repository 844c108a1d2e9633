/** Gems for the backpack battle. Those with ids from 4015 on are rarer variants. */
export const gems: { id: number; name: string; rarity: number }[] = [
  { id: 4000, name: '贪婪宝石', rarity: 4 },
  { id: 4001, name: '伪装宝石', rarity: 3 },
  { id: 4002, name: '命运宝石', rarity: 3 },
  { id: 4003, name: '克隆宝石', rarity: 3 },
  { id: 4004, name: '献祭宝石', rarity: 4 },
  { id: 4005, name: '复制宝石', rarity: 4 },
  { id: 4010, name: '缩小宝石', rarity: 3 },
  { id: 4011, name: '金币宝石', rarity: 3 },
  { id: 4012, name: '母鸡', rarity: 4 },
  { id: 4013, name: '背包', rarity: 4 },
  { id: 4015, name: '月饼', rarity: 4 },
  { id: 4016, name: '攻击宝石', rarity: 3 },
  { id: 4017, name: '急速宝石', rarity: 3 },
];
