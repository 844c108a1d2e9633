import { TConfig } from './TConfig';

export { GameatrDefine } from './GameatrDefine';

/** An attribute that buffs, equipment and heroes can change. */
export interface GameatrRow {
  id: number;
  define?: string;
  name: string;
  icon?: string;
  unit?: '%' | 's';
  /**
   * If 0, the attribute isn't multiplied by the number of stacks. In this case, a buff can store several numbers for
   * it.
   */
  isOverLay?: number;
}

export class GameatrCfgReader extends TConfig<GameatrRow> {
  constructor() {
    super('Gameatr');
  }
}
