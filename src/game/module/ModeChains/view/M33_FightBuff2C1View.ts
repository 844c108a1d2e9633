import { component, field, tween } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import type { CardChoiceRequest } from '#game/module/fight/buff/cards';
import { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { ChapterWorld } from '../game/ChapterWorld';
import { ModeChainsModel } from '../ModeChainsModel';
import { NUMBER_OF_SMALL_BOXES } from './GoldMineBar';
import { getCardChoiceTitle } from './getCardChoiceTitle';
import type { M33_FightUIView } from './M33_FightUIView';

interface GoldMineBoxRequest extends CardChoiceRequest {
  /** Index of the box. The boxes are sorted from the smallest to the largest. */
  goldMineBoxIndex: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_FightBuff2C1View': M33_FightBuff2C1View;
  }
}

/** Opens a gold-mine box. The player can take one of two cards, or both after watching a rewarded ad. */
@component('M33_FightBuff2C1View')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_FightBuff2C1View extends FightBuffView<GoldMineBoxRequest> {
  @field(GameSkeleton) boxSkeleton!: GameSkeleton;

  get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  get game(): ChapterWorld {
    return Game.mgr as ChapterWorld;
  }

  get goldMineBoxIndex(): number {
    return this.param.goldMineBoxIndex;
  }

  override setInfo(): void {
    const cards = this.getPool(this.param);
    const content = this.node.getChildByPath('bg/box')!;
    const { boxSkeleton } = this;
    Manager.audio.playAudio(SoundDefine.ui_chestopen);
    this.labelArr[0].string = getCardChoiceTitle(this.type, this.poolData);
    boxSkeleton.setSkin(`bx0${this.goldMineBoxIndex + 1}`);
    boxSkeleton.setAnimation(0, 'open', false);
    content.opacity = 0;
    // Hide the cards and buttons, so that nothing can be taken while the box opens.
    this.skillRoot.hideAllChildren();
    for (const button of this.nodeArr) button.setActive(false);
    this.scheduleOnce(() => {
      this.resetList(cards);
      tween(boxSkeleton.node).to(0.5, { opacity: 0 }).destroySelf().start();
      tween(content).to(0.3, { opacity: 255 }).start();
    }, 1);
  }

  override resetBtn(): void {
    const { getAllNum, getAllNumDefault } = this;
    const [getAll, giveUp] = this.nodeArr;
    this.richTextArr[0].text = formatStr('剩余次数<color=#00ff00>%d/%d</c>', getAllNum, getAllNumDefault);
    getAll.setActive(getAllNum > 0 && this.itemList.length > 1);
    giveUp.setActive(this.goldMineBoxIndex < NUMBER_OF_SMALL_BOXES);
  }

  /** Click handler that declines the box. The next box is then one of the better boxes. */
  onClickGiveUp(): void {
    this.game.rVo.isGoldMineBoxGiveUp++;
    (this.game.uiView as M33_FightUIView | null)?.resetGoldMineBox();
    this.close();
  }
}
