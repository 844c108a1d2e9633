import { TConfig } from './TConfig';

/** Every piece of equipment, gem, hero and fighter: how it is won and how it looks. */
export interface RoleUnlockRow {
  /** Also the item id of the thing. */
  id: number;
  roleName: string;
  desc?: string;
  /** What equipment does in the backpack battle, where that is something else. */
  packDesc?: string;
  /** 1 equipment, 2 grid piece, 3 lobby hero, 4 gem, 5 coin bag, 6 turret, 20 fighter of a mode. */
  type: number;
  rarity: number;
  /** 1 by passing chapter `Count`, 2 by `Count` fragments, 3 never by itself. */
  unlock: number;
  Count: number;
  icon?: string;
  /** 0: hidden, never offered. */
  isShow: number;
  uiSpine?: string;
  spine?: string;
  startSkill?: number;
  startBuff?: number;
  skin?: string;
  /** Row of the hero who takes its place. */
  roleId?: number;
  /** Cells that it takes in the pack: see `Grid` beside the table's rows. */
  grid?: number;
}

export class RoleUnlockCfgReader extends TConfig<RoleUnlockRow> {
  constructor() {
    super('RoleUnlock');
  }
}
