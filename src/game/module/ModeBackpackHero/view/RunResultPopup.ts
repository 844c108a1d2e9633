import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { showRewards } from '#game/module/lobby/goods/showRewards';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { Reward } from '#game/vo/Reward';
import type { BackpackWorld } from '../game/BackpackWorld';

interface RunResultParam {
  isWin: boolean;
  /** Rewards that the player has already received. They are only displayed. */
  rewards: Reward[];
}

/** Timing (in seconds) and scale of the animated rewards. The first reward only appears after the view has opened. */
const REWARD_ANIMATION = {
  initialDelaySeconds: 0.3,
  secondsBetweenRewards: 0.1,
  flightSeconds: 0.3,
  maxScale: 1.28,
};

/** Shows the rewards of a run. They can be doubled once, for a rewarded ad or for sharing the game. */
export class RunResultPopup extends Pop<RunResultParam> {
  rewardList: Reward[] = [];
  isVideoReward = false;

  get game(): BackpackWorld | null {
    return Game.mgr as BackpackWorld | null;
  }

  override setInfo(): void {
    const { isWin, rewards } = this.param;
    this.rewardList = rewards;
    this.isVideoReward = false;
    showRewards(this.nodeArr[0], rewards, REWARD_ANIMATION);
    Manager.audio.playAudio(isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
    // Don't offer to double the score of a challenge, because only the original score counts towards the reward boxes.
    const canDouble = rewards.some(({ id }) => id !== CurrencyConfigDefine.score);
    const [, video, share] = this.nodeArr[1].setActive(canDouble).children;
    const canShare = quorinSdk.isByteDance && Manager.vo.userVo.dailyData.TT_PassShare > 0;
    video.setActive(!canShare);
    share.setActive(canShare);
  }

  /** Doubles the rewards. Called when the player has watched the rewarded ad or shared the game. */
  getReward(): void {
    if (this.isVideoReward) return;
    this.isVideoReward = true;
    this.nodeArr[1].setActive(false);
    Notifier.send(ListenID.Item_GetReward, this.rewardList, false);
    const doubledRewards = this.rewardList.map((reward) => ({ ...reward, num: 2 * reward.num }));
    showRewards(this.nodeArr[0], doubledRewards, { ...REWARD_ANIMATION, initialDelaySeconds: 0 });
  }

  onClickReward(): void {
    Notifier.send(ListenID.Fight_BackToMain);
    this.close();
  }
}
