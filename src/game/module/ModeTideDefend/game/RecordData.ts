import type { CardPoolSettings } from '#game/module/fight/buff/cards';
import { RecordVo } from '#game/vo/RecordVo';

/** The card pools of wooden chests (`NormalBuff`) and golden chests (`HighBuff`). */
export enum poolType {
  NormalBuff = 1,
  HighBuff = 2,
}

/** The counters of a single fight, which are never saved. */
export class RecordData extends RecordVo.Data {
  poolADMap: Record<poolType, CardPoolSettings> = {
    [poolType.NormalBuff]: { resetNum: 3, getAll: 1 },
    [poolType.HighBuff]: { resetNum: 1, getAll: 0 },
  };
}
