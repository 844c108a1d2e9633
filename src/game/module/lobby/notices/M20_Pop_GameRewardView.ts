import { component, field, Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import { showRewards } from '../goods/showRewards';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GameRewardView': M20_Pop_GameRewardView;
  }
}

/** Seconds between the appearance of two rewards. */
const SECONDS_BETWEEN_REWARDS = 0.2;

/** Displays rewards that the player has just received, above all other views. */
@component('M20_Pop_GameRewardView')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameRewardView extends Pop<{ data: Reward[] }> {
  /** Contains a cell for each reward. */
  @field(Node) rewards!: Node;

  override setInfo(): void {
    showRewards(this.rewards, this.param.data, {
      secondsBetweenRewards: SECONDS_BETWEEN_REWARDS,
      maxScale: 1.9,
    });
    Manager.audio.playAudio(SoundDefine.ui_receive_reward);
  }

  override onClickFrame(): void {
    this.close();
  }

  override onHide(): void {
    this.param.data.forEach(({ id, num }, i) => {
      const slot = this.rewards.children[i];
      // Use the position of the cell instead of its slot, because the cells of an incomplete last row are shifted to
      // the centre.
      const cell = slot?.children[0] ?? slot;
      if (cell) Manager.items?.flyIconsToCurrencyCounter(Number(id), num, cell.uiToScenePos);
    });
  }
}
