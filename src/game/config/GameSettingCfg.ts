import { TConfig } from './TConfig';

export { GameSettingDefine } from './GameSettingDefine';

/** Named constants. */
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
