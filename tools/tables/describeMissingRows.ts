import type { TableName } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { DropConfigDefine } from '#game/config/DropConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSettingDefine } from '#game/config/GameSettingDefine';
import {
  BackpackItemId,
  BuffId,
  CardPoolId,
  LevelId,
  MonsterId,
  PayId,
  RoleId,
  SkillId,
  TaskId,
} from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';

/** Ids that the code uses, by the table that must contain them. */
const idEnumByTable: { [Name in TableName]?: Record<string, string | number> } = {
  BagSkill: SkillId,
  Buff: BuffId,
  CurrencyConfig: CurrencyConfigDefine,
  DropConfig: DropConfigDefine,
  EquipMergeLv: BackpackItemId,
  GameSetting: GameSettingDefine,
  Gameatr: GameatrDefine,
  MiniGameLv: LevelId,
  Monster: MonsterId,
  PayShop: PayId,
  PoolList: CardPoolId,
  RoleUnlock: RoleId,
  Sound: SoundDefine,
  TaskType: TaskId,
};

/** Returns an error message for each id that is missing from its table. */
export const describeMissingRows = (hasRow: (table: TableName, id: number) => boolean): string[] =>
  Object.entries(idEnumByTable).flatMap(([table, list]) =>
    Object.entries(list)
      // Skip the reverse mappings of numeric enums, from numbers to names.
      .filter(([, id]) => typeof id === 'number' && !hasRow(table as TableName, id))
      .map(([name, id]) => `${table}: there is no row ${id}, which the code uses as ${name}`),
  );
