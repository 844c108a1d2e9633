import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class SkillCfgReader extends TConfig {
  constructor() {
    super('Skill');
  }
}
