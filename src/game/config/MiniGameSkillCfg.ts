import type { BagSkillRow } from './BagSkillCfg';
import { TConfig } from './TConfig';

export class MiniGameSkillCfgReader extends TConfig<BagSkillRow> {
  constructor() {
    super('MiniGameSkill');
  }
}
