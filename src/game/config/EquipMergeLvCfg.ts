import { TConfig } from './TConfig';

/** A thing in the backpack at one merge level; its figures multiply those of its `EquipLv` row. */
export interface EquipMergeLvRow {
  id: number;
  equipId: number;
  lv: number;
  name: string;
  rarity: number;
  icon: string;
  /** Picture in the pack, 110 px per cell. */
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
  /** Absent: the skills of its `EquipLv` row. */
  skill?: number[];
  buff?: number[];
  bulletId?: number;
  /** 1: asks for a video before it can be used. */
  adUnlock?: number;
  /** Gems: the rows of this table that it acts on. */
  relateEquip?: number[];
  /** Gems: weighted outcomes, read by the gem. */
  gemWeight?: number[][];
  /** Gems: chances by the target's merge level, or by rarity. */
  ohterValue?: number[];
}

export class EquipMergeLvCfgReader extends TConfig<EquipMergeLvRow> {
  constructor() {
    super('EquipMergeLv');
  }
}
