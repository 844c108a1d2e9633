import type { BagSkillRow } from '#game/config/BagSkillCfg';
import type { BuffRow } from '#game/config/BuffCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { GAME_MODES, type Mode } from '#game/config/modes';
import type { TConfig } from '#game/config/TConfig';
import { getCutMode } from './Mode';

interface ModeTables {
  Buff: TConfig<BuffRow>;
  Skill: TConfig<BagSkillRow>;
  MonsterLv: TConfig<BagMonsterLvRow>;
  LevelExp: typeof Cfg.LevelExp;
  Skiilpool: typeof Cfg.Skiilpool;
  Role: typeof Cfg.Role;
}

const common: ModeTables = {
  Buff: Cfg.Buff,
  Skill: Cfg.BagSkill,
  MonsterLv: Cfg.bagMonsterLv,
  LevelExp: Cfg.LevelExp,
  Skiilpool: Cfg.Skiilpool,
  Role: Cfg.Role,
};

function getModeTable<Name extends keyof ModeTables>(name: Name): ModeTables[Name] {
  const modeTables: Partial<Record<keyof ModeTables, keyof typeof Cfg>> =
    GAME_MODES[getCutMode()]?.tableOverrides ?? {};
  return modeTables[name] ? (Cfg[modeTables[name]] as ModeTables[Name]) : common[name];
}

/** The tables of the current mode. They are looked up at every access, because the mode can change. */
export const ModeCfg = {
  get cutMode(): Mode {
    return getCutMode();
  },

  get Buff(): ModeTables['Buff'] {
    return getModeTable('Buff');
  },

  get Skill(): ModeTables['Skill'] {
    return getModeTable('Skill');
  },

  get MonsterLv(): ModeTables['MonsterLv'] {
    return getModeTable('MonsterLv');
  },

  get LevelExp(): ModeTables['LevelExp'] {
    return getModeTable('LevelExp');
  },

  get Skiilpool(): ModeTables['Skiilpool'] {
    return getModeTable('Skiilpool');
  },

  get Role(): ModeTables['Role'] {
    return getModeTable('Role');
  },
};
