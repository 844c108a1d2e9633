import { TConfig } from '../TConfig';

export class DropSkillCfgReader extends TConfig {
  constructor() {
    super('DropSkill');
  }
}
