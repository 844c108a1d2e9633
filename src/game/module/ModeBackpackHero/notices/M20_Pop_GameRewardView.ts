import { component, field, Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import { M20Gooditem } from '../goods/M20Gooditem';
import { rewardLook } from '../goods/rewardLook';

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/ModeBackpackHero/M20_Pop_GameRewardView': { data: Reward[] };
  }
}

/** Seconds from one reward to the next. */
const DELAY = 0.2;
const CELL = 110;
const GAP = 16;
const IN_A_ROW = 5;

/** Shows what the player has just been given, above everything else. */
@component('M20_Pop_GameRewardView')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameRewardView extends Pop {
  /** Gets a cell for each reward. */
  @field(Node) rewards!: Node;

  override setInfo(): void {
    const data: Reward[] = this.param.data;
    this.rewards.removeAllChildren();
    // The rows are in the middle, however few there are.
    this.rewards.width = Math.min(data.length, IN_A_ROW) * (CELL + GAP) - GAP;
    data.forEach((reward, i) => void this.showReward(reward, i));
    Manager.audio.playAudio(SoundDefine.ui_receive_reward);
  }

  override onClickFrame(): void {
    this.close();
  }

  private async showReward(reward: Reward, i: number): Promise<void> {
    // They arrive in any order: each has its place from the start.
    const place = new Node(`reward${i}`);
    place.setContentSize(CELL, CELL);
    place.parent = this.rewards;
    const cell = await Manager.loader.loadPrefab('ui/ModeBackpackHero/goodItem');
    if (!place.isValid) return void cell.destroy();
    cell.setAttribute({ parent: place, opacity: 0 });
    cell.getComponent(M20Gooditem)!.setdata(rewardLook(reward));
    tween(cell)
      .delay(DELAY * i)
      .to(0.2, { opacity: 255 })
      .start();
  }
}
