import { TConfig } from './TConfig';

export { GameatrDefine } from './GameatrDefine';

/** An attribute that buffs, equipment and heroes change. */
export interface GameatrRow {
  id: number;
  define?: string;
  name: string;
  icon?: string;
  unit?: '%' | 's';
  /** 0: layers don't multiply the value, and the whole value list is handed on. */
  isOverLay?: number;
}

export class GameatrCfgReader extends TConfig<GameatrRow> {
  constructor() {
    super('Gameatr');
  }
}
