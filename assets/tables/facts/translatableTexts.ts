import type { tableReaders } from '#game/config/readers';

type TableName = keyof typeof tableReaders;

/** Columns with texts that are displayed to players. Names in other columns are for developers. */
const translatableColumns: { [Name in TableName]?: string[] } = {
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

export const containsChinese = (text: string): boolean => /\p{Script=Han}/u.test(text);

/** Returns all texts in the tables that need a translation, without duplicates. */
export function getTranslatableTexts(tables: { [Name in TableName]?: readonly object[] }): string[] {
  const texts = new Set<string>();
  for (const [name, columns] of Object.entries(translatableColumns)) {
    for (const row of tables[name as TableName] ?? []) {
      for (const column of columns) {
        const value = (row as Record<string, unknown>)[column];
        for (const text of [value].flat())
          if (typeof text === 'string' && containsChinese(text)) texts.add(text);
      }
    }
  }
  return [...texts];
}
