import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class SkillCfgReader extends TConfig {
  constructor() {
    super('Skill');
  }
}
