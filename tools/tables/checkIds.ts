import type { TableName } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { DropConfigDefine } from '#game/config/DropConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSettingDefine } from '#game/config/GameSettingDefine';
import {
  BuffId,
  LevelId,
  MergeId,
  MonsterId,
  PayId,
  PoolId,
  RoleId,
  SkillId,
  TaskId,
} from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';

/** The rows for which code asks by their number, by their table. */
const lists: { [Name in TableName]?: Record<string, string | number> } = {
  BagSkill: SkillId,
  Buff: BuffId,
  CurrencyConfig: CurrencyConfigDefine,
  DropConfig: DropConfigDefine,
  EquipMergeLv: MergeId,
  GameSetting: GameSettingDefine,
  Gameatr: GameatrDefine,
  MiniGameLv: LevelId,
  Monster: MonsterId,
  PayShop: PayId,
  PoolList: PoolId,
  RoleUnlock: RoleId,
  Sound: SoundDefine,
  TaskType: TaskId,
};

/** Names those that are gone. */
export const checkIds = (hasRow: (table: TableName, id: number) => boolean): string[] =>
  Object.entries(lists).flatMap(([table, list]) =>
    Object.entries(list)
      // Enumerations also lead back from the number to the name.
      .filter(([, id]) => typeof id === 'number' && !hasRow(table as TableName, id))
      .map(([name, id]) => `${table}: there is no row ${id}, for which code asks as ${name}`),
  );
