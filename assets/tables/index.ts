import type { tableReaders } from '#game/config/readers';
import type { TConfig } from '#game/config/TConfig';
import activity from './activity';
import adReward from './adReward';
import BagGuide from './BagGuide';
import BagModeLv from './BagModeLv';
import BagModeSkillPool from './BagModeSkillPool';
import BagShopItem from './BagShopItem';
import BagSkill from './BagSkill';
import BoxLevelExp from './BoxLevelExp';
import Buff from './Buff';
import BulletEffect from './BulletEffect';
import bagMonsterLv from './bagMonsterLv';
import CurrencyConfig from './CurrencyConfig';
import DropConfig from './DropConfig';
import dragonPath from './dragonPath';
import EquipLv from './EquipLv';
import EquipMergeLv from './EquipMergeLv';
import Gameatr from './Gameatr';
import GameSetting from './GameSetting';
import Guide from './Guide';
import LevelExp from './LevelExp';
import { createLanguageRows } from './language';
import MiniGameBuff from './MiniGameBuff';
import MiniGameLv from './MiniGameLv';
import MiniGameSkill from './MiniGameSkill';
import MiniMonsterLv from './MiniMonsterLv';
import Monster from './Monster';
import PayShop from './PayShop';
import PoolList from './PoolList';
import ProcessRewards from './ProcessRewards';
import Role from './Role';
import RoleLv from './RoleLv';
import RoleUnlock from './RoleUnlock';
import Skiilpool from './Skiilpool';
import Sound from './Sound';
import sign from './sign';
import Task from './Task';
import TaskType from './TaskType';
import TowerLv from './TowerLv';
import TowerMenu from './TowerMenu';
import { unusedTables } from './unused';
import Weather from './Weather';

type TableRows = {
  [Name in keyof typeof tableReaders]: (typeof tableReaders)[Name] extends TConfig<infer Row> ? Row[] : never;
};

const content: Omit<TableRows, 'language'> = {
  activity,
  adReward,
  BagShopItem,
  BulletEffect,
  CurrencyConfig,
  sign,
  DropConfig,
  RoleLv,
  TowerLv,
  EquipLv,
  EquipMergeLv,
  GameSetting,
  BagGuide,
  Guide,
  LevelExp,
  BoxLevelExp,
  BagModeLv,
  MiniGameLv,
  dragonPath,
  PayShop,
  RoleUnlock,
  Role,
  Sound,
  Task,
  TaskType,
  ProcessRewards,
  Buff,
  MiniGameBuff,
  Gameatr,
  TowerMenu,
  Monster,
  bagMonsterLv,
  MiniMonsterLv,
  Skiilpool,
  BagModeSkillPool,
  PoolList,
  BagSkill,
  MiniGameSkill,
  Weather,
  ...unusedTables,
};

/** The rows of all tables, in the format that the game reads. */
export const tables: TableRows = { ...content, language: createLanguageRows(content) };
