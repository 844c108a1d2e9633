import { TConfig } from './TConfig';

export { GameSettingDefine } from './GameSettingDefine';

/** A constant. `define` is its name, and `name` contains its values. The game doesn't use this table. */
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
