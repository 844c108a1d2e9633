import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface SkillRow {
  id: number;
}

export class SkillCfgReader extends TConfig<SkillRow> {
  constructor() {
    super('Skill');
  }
}
