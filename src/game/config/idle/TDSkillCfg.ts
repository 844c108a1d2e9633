import { TConfig } from '../TConfig';

export class TDSkillCfgReader extends TConfig {
  constructor() {
    super('TDSkill');
  }
}
