import { TConfig } from './TConfig';

/** An item of the backpack battle at one merge level. Its stats are multiplied by those of its `EquipLv` row. */
export interface EquipMergeLvRow {
  id: number;
  equipId: number;
  lv: number;
  name: string;
  rarity: number;
  icon: string;
  /** Image of the item in the backpack, with 110 px per grid cell. */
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
  /** Skills of the item. If absent, the skills of the `EquipLv` row are used. */
  skill?: number[];
  buff?: number[];
  bulletId?: number;
  /** If 1, the player has to watch a rewarded ad before the item can be used. */
  adUnlock?: number;
  /** Only for gems: ids of the items in this table to which the gem can be applied. */
  relateEquip?: number[];
  /** Only for gems: possible results with their weights. The format depends on the gem. */
  gemWeight?: number[][];
  /** Only for gems: probability of success for each merge level or rarity of the target. */
  ohterValue?: number[];
}

export class EquipMergeLvCfgReader extends TConfig<EquipMergeLvRow> {
  constructor() {
    super('EquipMergeLv');
  }
}
