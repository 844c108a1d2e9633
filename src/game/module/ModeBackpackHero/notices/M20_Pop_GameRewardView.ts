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

/** Seconds from one reward to the next. */
const DELAY = 0.2;

/** Shows what the player has just been given, above everything else. */
@component('M20_Pop_GameRewardView')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameRewardView extends Pop<{ data: Reward[] }> {
  /** Gets a cell for each reward. */
  @field(Node) rewards!: Node;

  override setInfo(): void {
    showRewards(this.rewards, this.param.data, { next: DELAY, largest: 1.9 });
    Manager.audio.playAudio(SoundDefine.ui_receive_reward);
  }

  override onClickFrame(): void {
    this.close();
  }

  override onHide(): void {
    this.param.data.forEach(({ id, num }, i) => {
      const place = this.rewards.children[i];
      // The last row's cells stand beside their places.
      const cell = place?.children[0] ?? place;
      if (cell) Manager.items?.flyHome(Number(id), num, cell.uiToScenePos);
    });
  }
}
