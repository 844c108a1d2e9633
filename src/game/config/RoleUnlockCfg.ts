import { TConfig } from './TConfig';

/** Type of a row in `RoleUnlock`. Saved data and remote switches contain these numbers, so don't change them. */
export enum RoleType {
  Equipment = 1,
  GridPiece = 2,
  /** A hero that the player can select in the lobby. */
  Hero = 3,
  Gem = 4,
  CoinBag = 5,
  Turret = 6,
  /** A hero or helper that only exists in certain modes. */
  Fighter = 20,
}

/**
 * How the player unlocks a piece of equipment or a hero. The column `Count` contains the chapter that must be
 * completed, or the number of fragments or rewarded ads that are needed.
 */
export enum UnlockMethod {
  Chapter = 1,
  Fragments = 2,
  RewardedAds = 3,
}

/** A piece of equipment, a gem, a hero or another fighter. The row defines how it is unlocked and how it looks. */
export interface RoleUnlockRow {
  /** Also the id of the corresponding goods. */
  id: number;
  roleName: string;
  desc?: string;
  /** Description for the backpack battle, if the equipment works differently there. */
  packDesc?: string;
  type: RoleType;
  rarity: number;
  unlock: UnlockMethod;
  Count: number;
  icon?: string;
  /** If 0, the equipment or hero can't be unlocked and is never offered. */
  isShow: number;
  uiSpine?: string;
  spine?: string;
  startSkill?: number;
  startBuff?: number;
  skin?: string;
  /** Id of the hero into which this one turns when a card adds the same hero a second time. */
  roleId?: number;
  /** Shape of the item in the backpack, as a value of `GridShape` in `assets/tables/facts/grid.ts`. */
  grid?: number;
}

export class RoleUnlockCfgReader extends TConfig<RoleUnlockRow> {
  constructor() {
    super('RoleUnlock');
  }
}
