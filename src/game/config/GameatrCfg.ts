import { TConfig } from './TConfig';

export { GameatrDefine } from './GameatrDefine';

/** An attribute that buffs, equipment and heroes can change. */
export interface GameatrRow {
  id: number;
  define?: string;
  name: string;
  icon?: string;
  unit?: '%' | 's';
  /** If 0, the value doesn't depend on the number of stacks, and the whole list of values is used. */
  isOverLay?: number;
}

export class GameatrCfgReader extends TConfig<GameatrRow> {
  constructor() {
    super('Gameatr');
  }
}
