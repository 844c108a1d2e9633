import { TConfig } from './TConfig';

/** The base stats of a fighter. */
export interface RoleRow {
  id: number;
  roleId: number;
  lv: number;
  rarity: string;
  name: string;
  hp?: number;
  atk?: number;
  speed?: number;
  atkArea?: number;
  crit?: number;
  CritNum?: number;
  Scale?: number;
  /** Distance from which the fighter collects pickups. */
  Picking?: number;
}

export class RoleCfgReader extends TConfig<RoleRow> {
  constructor() {
    super('Role');
  }
}
