import { TConfig } from './TConfig';

export { GameatrDefine } from './GameatrDefine';

/** An attribute that buffs, equipment and heroes can change. */
export interface GameatrRow {
  id: number;
  define?: string;
  name: string;
  icon?: string;
  unit?: '%' | 's';
  /** If 0, the value isn't multiplied by the number of stacks. Buffs can then have several values for the attribute. */
  isOverLay?: number;
}

export class GameatrCfgReader extends TConfig<GameatrRow> {
  constructor() {
    super('Gameatr');
  }
}
