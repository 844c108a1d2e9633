import type { ActivityRow } from '#game/config/activityCfg';
import { Manager } from '#game/manager/Manager';

/** The player's progress in a daily challenge. It is reset every day. */
export class ActivityPass {
  readonly id: number;
  /** Number of attempts that are left today. */
  cgNum: number;
  /** Score collected today. */
  cgIntegral = 0;
  /** Indexes of the reward boxes that the player has claimed. A box can be claimed when the score is high enough. */
  cgReward: number[] = [];
  cgBuffList: number[] = [];
  /** Indexes in `cgBuffList` of the buffs that the player has locked. A reroll doesn't replace these buffs. */
  cgBuffLock: number[] = [];
  /** Best results in the coin challenge: [kills, coins]. */
  data: number[] = [];

  constructor({ id }: Pick<ActivityRow, 'id'>) {
    const { switchVo, userVo } = Manager.vo;
    this.id = id;
    this.cgNum = userVo.uuid_white ? switchVo.activityWhiteList : switchVo.activity;
  }
}
