import type { ActivityRow } from '#game/config/activityCfg';
import { Manager } from '#game/manager/Manager';

/** The day of one challenge. */
export class ActivityPass {
  readonly id: number;
  /** Tries that are left. */
  cgNum: number;
  /** Score gathered. */
  cgIntegral = 0;
  /** Positions of the score boxes that were claimed. */
  cgReward: number[] = [];
  cgBuffList: number[] = [];
  /** Positions of the locked slots. */
  cgBuffLock: number[] = [];
  /** Coin challenge: most kills, most coins. */
  data: number[] = [];

  constructor({ id }: Pick<ActivityRow, 'id'>) {
    const { switchVo, userVo } = Manager.vo;
    this.id = id;
    this.cgNum = userVo.uuid_white ? switchVo.activityWhiteList : switchVo.activity;
  }
}
