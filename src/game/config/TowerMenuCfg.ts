import { TConfig } from './TConfig';

/** A menu that a sign-in reward can unlock. The game doesn't use this table. */
export interface TowerMenuRow {
  id: number;
  menuid: number;
  /** Name of the menu. */
  desc: string;
}

export class TowerMenuCfgReader extends TConfig<TowerMenuRow> {
  constructor() {
    super('TowerMenu');
  }
}
