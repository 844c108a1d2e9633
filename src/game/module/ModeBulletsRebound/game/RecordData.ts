import type { PoolCounters } from '#game/module/fight/buff/cards';
import { RecordVo } from '#game/vo/RecordVo';

/** The pools of cards: those of wooden boxes, and of golden ones. */
export enum poolType {
  NormalBuff = 1,
  HighBuff = 2,
}

/** What one fight counts; it is never stored. */
export class RecordData extends RecordVo.Data {
  poolADMap: Record<poolType, PoolCounters> = {
    [poolType.NormalBuff]: { resetNum: 3, getAll: 0 },
    [poolType.HighBuff]: { resetNum: 1, getAll: 0 },
  };
}
