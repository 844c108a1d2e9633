import type { BagSkillRow } from '#game/config/BagSkillCfg';
import type { BuffRow } from '#game/config/BuffCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { MODES, type Mode } from '#game/config/modes';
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

function table<Name extends keyof ModeTables>(name: Name): ModeTables[Name] {
  const own: Partial<Record<keyof ModeTables, keyof typeof Cfg>> = MODES[getCutMode()]?.tables ?? {};
  return own[name] ? (Cfg[own[name]] as ModeTables[Name]) : common[name];
}

/** The tables of the mode being played, asked anew at every read. */
export const ModeCfg = {
  get cutMode(): Mode {
    return getCutMode();
  },

  get Buff(): ModeTables['Buff'] {
    return table('Buff');
  },

  get Skill(): ModeTables['Skill'] {
    return table('Skill');
  },

  get MonsterLv(): ModeTables['MonsterLv'] {
    return table('MonsterLv');
  },

  get LevelExp(): ModeTables['LevelExp'] {
    return table('LevelExp');
  },

  get Skiilpool(): ModeTables['Skiilpool'] {
    return table('Skiilpool');
  },

  get Role(): ModeTables['Role'] {
    return table('Role');
  },
};
