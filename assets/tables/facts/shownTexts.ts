import type { readers } from '#game/config/readers';

type TableName = keyof typeof readers;

/** Columns whose texts players read; names elsewhere are for us. */
const shownColumns: { [Name in TableName]?: string[] } = {
  activity: ['actName'],
  adReward: ['desc'],
  BagShopItem: ['title', 'desc'],
  CurrencyConfig: ['name', 'desc'],
  TowerLv: ['name'],
  EquipLv: ['name'],
  EquipMergeLv: ['name', 'desc'],
  BagGuide: ['desc'],
  Guide: ['desc'],
  BagModeLv: ['name'],
  MiniGameLv: ['name'],
  PayShop: ['name'],
  RoleUnlock: ['roleName', 'desc'],
  RoleLv: ['name'],
  Role: ['name'],
  Task: ['desc'],
  Buff: ['name', 'desc'],
  MiniGameBuff: ['name', 'desc'],
  Gameatr: ['name', 'unit'],
  TowerMenu: ['desc'],
  BagSkill: ['name'],
  MiniGameSkill: ['name'],
  Weather: ['weather', 'desc'],
};

export const isChinese = (text: string): boolean => /\p{Script=Han}/u.test(text);

/** Every text of the tables that needs a translation, once. */
export function shownTexts(tables: { [Name in TableName]?: readonly object[] }): string[] {
  const texts = new Set<string>();
  for (const [name, columns] of Object.entries(shownColumns)) {
    for (const row of tables[name as TableName] ?? []) {
      for (const column of columns) {
        const value = (row as Record<string, unknown>)[column];
        for (const text of [value].flat()) if (typeof text === 'string' && isChinese(text)) texts.add(text);
      }
    }
  }
  return [...texts];
}
