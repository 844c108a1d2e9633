import { TConfig } from './TConfig';

/** What a row is; stored records and remote switches know it by its number. */
export enum RoleKind {
  Equipment = 1,
  GridPiece = 2,
  /** Of the lobby. */
  Hero = 3,
  Gem = 4,
  CoinBag = 5,
  Turret = 6,
  /** Of a mode. */
  Fighter = 20,
}

/** What wins it: `Count` says how many fragments or videos, or which chapter. */
export enum UnlockBy {
  Chapter = 1,
  Fragments = 2,
  Videos = 3,
}

/** Every piece of equipment, gem, hero and fighter: how it is won and how it looks. */
export interface RoleUnlockRow {
  /** Also the item id of the thing. */
  id: number;
  roleName: string;
  desc?: string;
  /** What equipment does in the backpack battle, where that is something else. */
  packDesc?: string;
  type: RoleKind;
  rarity: number;
  unlock: UnlockBy;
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
