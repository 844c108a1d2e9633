import { TConfig } from './TConfig';

export { GameSettingDefine } from './GameSettingDefine';

/** A named constant. The column `name` contains its values. */
export interface GameSettingRow {
  id: number;
  define: string;
  name: number[];
}

export class GameSettingCfgReader extends TConfig<GameSettingRow> {
  constructor() {
    super('GameSetting');
  }
}
