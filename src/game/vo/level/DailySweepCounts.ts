import { gameManager } from '#game/framework/mvc/gameManager';
import { type DatedData, getToday } from '../day';
import { VoManager } from '../VoManager';

/**
 * The sweeps that the player has left today. A sweep completes a passed chapter instantly. Subscription cards add
 * sweeps.
 */
export class DailySweepCounts implements DatedData {
  curday: number;
  curdate: string;
  sweep_count: number;
  sweep_count_ad: number;
  isADSweepNum = false;

  constructor() {
    const [free = 0, withVideo = 0] = VoManager.instance.switchVo.lvSweep;
    ({ curday: this.curday, curdate: this.curdate } = getToday());
    this.sweep_count = free + (gameManager.Shop?.getTotalSubscriptionBenefit('sweeps') ?? 0);
    this.sweep_count_ad = withVideo;
  }
}
