import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { Reward } from '#game/vo/Reward';
import type { PackWorld } from '../game/PackWorld';
import { showRewards } from '../goods/showRewards';

interface RunResultParam {
  isWin: boolean;
  /** The run has paid them: they are only shown. */
  paid: Reward[];
}

/** The pop-up stands before its first reward comes. */
const MANNER = { first: 0.3, next: 0.1, flight: 0.3, largest: 1.28 };

/** What a run has brought. Once, a video or a share brings the same again. */
export class RunResult extends Pop<RunResultParam> {
  rewardList: Reward[] = [];
  isVideoReward = false;

  get game(): PackWorld | null {
    return Game.mgr as PackWorld | null;
  }

  override setInfo(): void {
    const { isWin, paid } = this.param;
    this.rewardList = paid;
    this.isVideoReward = false;
    showRewards(this.nodeArr[0], paid, MANNER);
    Manager.audio.playAudio(isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
    const [, video, share] = this.nodeArr[1].setActive(paid.length > 0).children;
    const canShare = quorinSdk.isByteDance && Manager.vo.userVo.dailyData.TT_PassShare > 0;
    video.setActive(!canShare);
    share.setActive(canShare);
  }

  /** Click handler: it runs when the video was watched, or the game was shared. */
  getReward(): void {
    if (this.isVideoReward) return;
    this.isVideoReward = true;
    this.nodeArr[1].setActive(false);
    Notifier.send(ListenID.Item_GetReward, this.rewardList, false);
    const doubled = this.rewardList.map((reward) => ({ ...reward, num: 2 * reward.num }));
    showRewards(this.nodeArr[0], doubled, { ...MANNER, first: 0 });
  }

  onClickReward(): void {
    Notifier.send(ListenID.Fight_BackToMain);
    this.close();
  }
}
