import { activityCfgReader } from './activityCfg';
import { adRewardCfgReader } from './adRewardCfg';
import { BagBuffCfgReader } from './BagBuffCfg';
import { BagGuideCfgReader } from './BagGuideCfg';
import { BagModeLvCfgReader } from './BagModeLvCfg';
import { BagModeSkillPoolCfgReader } from './BagModeSkillPoolCfg';
import { BagShopItemCfgReader } from './BagShopItemCfg';
import { BagSkillCfgReader } from './BagSkillCfg';
import { BoxLevelExpCfgReader } from './BoxLevelExpCfg';
import { BuffCfgReader } from './BuffCfg';
import { BuildModeSkiilpoolCfgReader } from './BuildModeSkiilpoolCfg';
import { BulletEffectCfgReader } from './BulletEffectCfg';
import { bagMonsterLvCfgReader } from './bagMonsterLvCfg';
import { CurrencyConfigCfgReader } from './CurrencyConfigCfg';
import { DropConfigCfgReader } from './DropConfigCfg';
import { dmmItemCfgReader } from './dmmItemCfg';
import { dmmRoleCfgReader } from './dmmRoleCfg';
import { dragonPathCfgReader } from './dragonPathCfg';
import { EquipLvCfgReader } from './EquipLvCfg';
import { EquipMergeLvCfgReader } from './EquipMergeLvCfg';
import { GameatrCfgReader } from './GameatrCfg';
import { GameSettingCfgReader } from './GameSettingCfg';
import { GuideCfgReader } from './GuideCfg';
import { LevelExpCfgReader } from './LevelExpCfg';
import { LvInsideCfgReader } from './LvInsideCfg';
import { LvOutsideCfgReader } from './LvOutsideCfg';
import { languageCfgReader } from './languageCfg';
import { MapCfgReader } from './MapCfg';
import { MiniGameBuffCfgReader } from './MiniGameBuffCfg';
import { MiniGameEquipCfgReader } from './MiniGameEquipCfg';
import { MiniGameLvCfgReader } from './MiniGameLvCfg';
import { MiniGameSkillCfgReader } from './MiniGameSkillCfg';
import { MiniMonsterLvCfgReader } from './MiniMonsterLvCfg';
import { MonsterCfgReader } from './MonsterCfg';
import { MonsterLvCfgReader } from './MonsterLvCfg';
import { PayShopCfgReader } from './PayShopCfg';
import { PoolListCfgReader } from './PoolListCfg';
import { ProcessRewardsCfgReader } from './ProcessRewardsCfg';
import { RoleCfgReader } from './RoleCfg';
import { RoleLvCfgReader } from './RoleLvCfg';
import { RoleUnlockCfgReader } from './RoleUnlockCfg';
import { randomNameCfgReader } from './randomNameCfg';
import { SkiilpoolCfgReader } from './SkiilpoolCfg';
import { SkillCfgReader } from './SkillCfg';
import { SoundCfgReader } from './SoundCfg';
import { signCfgReader } from './signCfg';
import { TaskCfgReader } from './TaskCfg';
import { TaskTypeCfgReader } from './TaskTypeCfg';
import { TowerAmethystRewardCfgReader } from './TowerAmethystRewardCfg';
import { TowerCfgReader } from './TowerCfg';
import { TowerCoinRewardCfgReader } from './TowerCoinRewardCfg';
import { TowerLvCfgReader } from './TowerLvCfg';
import { TowerMenuCfgReader } from './TowerMenuCfg';
import { WeatherCfgReader } from './WeatherCfg';

/**
 * One reader for each table, in the order in which the tables are loaded. The readers in `idle/` are missing, because
 * they don't have any tables yet.
 */
export const tableReaders = {
  activity: new activityCfgReader(),
  adReward: new adRewardCfgReader(),
  BagShopItem: new BagShopItemCfgReader(),
  LvOutside: new LvOutsideCfgReader(),
  LvInside: new LvInsideCfgReader(),
  BulletEffect: new BulletEffectCfgReader(),
  CurrencyConfig: new CurrencyConfigCfgReader(),
  sign: new signCfgReader(),
  DropConfig: new DropConfigCfgReader(),
  RoleLv: new RoleLvCfgReader(),
  TowerLv: new TowerLvCfgReader(),
  EquipLv: new EquipLvCfgReader(),
  EquipMergeLv: new EquipMergeLvCfgReader(),
  MiniGameEquip: new MiniGameEquipCfgReader(),
  GameSetting: new GameSettingCfgReader(),
  BagGuide: new BagGuideCfgReader(),
  Guide: new GuideCfgReader(),
  language: new languageCfgReader(),
  LevelExp: new LevelExpCfgReader(),
  BoxLevelExp: new BoxLevelExpCfgReader(),
  BagModeLv: new BagModeLvCfgReader(),
  MiniGameLv: new MiniGameLvCfgReader(),
  dragonPath: new dragonPathCfgReader(),
  PayShop: new PayShopCfgReader(),
  RoleUnlock: new RoleUnlockCfgReader(),
  Role: new RoleCfgReader(),
  Sound: new SoundCfgReader(),
  Task: new TaskCfgReader(),
  TaskType: new TaskTypeCfgReader(),
  ProcessRewards: new ProcessRewardsCfgReader(),
  Tower: new TowerCfgReader(),
  BagBuff: new BagBuffCfgReader(),
  Buff: new BuffCfgReader(),
  MiniGameBuff: new MiniGameBuffCfgReader(),
  TowerCoinReward: new TowerCoinRewardCfgReader(),
  TowerAmethystReward: new TowerAmethystRewardCfgReader(),
  Gameatr: new GameatrCfgReader(),
  Map: new MapCfgReader(),
  dmmRole: new dmmRoleCfgReader(),
  dmmItem: new dmmItemCfgReader(),
  randomName: new randomNameCfgReader(),
  TowerMenu: new TowerMenuCfgReader(),
  Monster: new MonsterCfgReader(),
  MonsterLv: new MonsterLvCfgReader(),
  bagMonsterLv: new bagMonsterLvCfgReader(),
  MiniMonsterLv: new MiniMonsterLvCfgReader(),
  Skiilpool: new SkiilpoolCfgReader(),
  BuildModeSkiilpool: new BuildModeSkiilpoolCfgReader(),
  BagModeSkillPool: new BagModeSkillPoolCfgReader(),
  PoolList: new PoolListCfgReader(),
  BagSkill: new BagSkillCfgReader(),
  Skill: new SkillCfgReader(),
  MiniGameSkill: new MiniGameSkillCfgReader(),
  Weather: new WeatherCfgReader(),
};
