import { TConfig } from './TConfig';

/** An item in the backpack at one merge level. Its stats are multiplied by those of its `EquipLv` row. */
export interface EquipMergeLvRow {
  id: number;
  equipId: number;
  lv: number;
  name: string;
  rarity: number;
  icon: string;
  /** Image in the backpack, with 110 px per cell. */
  res: string;
  desc?: string;
  spine?: string;
  atk?: number;
  hp?: number;
  armor?: number;
  armorRate?: number;
  heal?: number;
  healRate?: number;
  sliverCoin?: number;
  /** If absent, the skills of the `EquipLv` row are used. */
  skill?: number[];
  buff?: number[];
  bulletId?: number;
  /** If 1, the player has to watch a rewarded ad before the item can be used. */
  adUnlock?: number;
  /** Gems: ids of the rows in this table to which the gem can be applied. */
  relateEquip?: number[];
  /** Gems: the possible results with their weights. Their meaning depends on the gem. */
  gemWeight?: number[][];
  /** Gems: probabilities by the target's merge level or rarity. */
  ohterValue?: number[];
}

export class EquipMergeLvCfgReader extends TConfig<EquipMergeLvRow> {
  constructor() {
    super('EquipMergeLv');
  }
}
