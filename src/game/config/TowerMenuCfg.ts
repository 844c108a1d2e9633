import { TConfig } from './TConfig';

/** A menu that the activity sign-in opens. */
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
