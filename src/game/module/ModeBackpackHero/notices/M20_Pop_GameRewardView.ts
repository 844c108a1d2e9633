import { component, field, Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import { showRewards } from '../goods/showRewards';

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/ModeBackpackHero/M20_Pop_GameRewardView': { data: Reward[] };
  }
}

/** Seconds from one reward to the next. */
const DELAY = 0.2;
/** Icons that fly for a reward, and their size beside the reward's own. */
const ICONS = 5;
const ICON_SCALE = 0.6;

/** Shows what the player has just been given, above everything else. */
@component('M20_Pop_GameRewardView')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameRewardView extends Pop {
  /** Gets a cell for each reward. */
  @field(Node) rewards!: Node;

  override setInfo(): void {
    showRewards(this.rewards, this.param.data, { next: DELAY });
    Manager.audio.playAudio(SoundDefine.ui_receive_reward);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** What has a counter flies there, though it was counted long ago. */
  override onHide(): void {
    (this.param.data as Reward[]).forEach(({ id, num }, i) => {
      const counter = GoodsUIItem.getNode(Number(id));
      const place = this.rewards.children[i];
      if (!counter || !place) return;
      void Manager.items!.showItemTips({
        itemID: Number(id),
        imgNum: Math.min(num, ICONS),
        nodeAttr: { position: place.uiToScenePos, scale: ICON_SCALE },
        call: () => counter.isValid && tween(counter).spring().start(),
      });
    });
  }
}
