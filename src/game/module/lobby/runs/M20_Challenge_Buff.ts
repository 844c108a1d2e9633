import { component, Label, type Node, RichText, Sprite, tween } from '#engine';
import { CHALLENGE_LEVEL_ID } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { PassType } from '../PassType';
import { ChallengePopup } from './ChallengePopup';
import { type Challenge, getChallenge, payForChallenge } from './challenges';
import { startOrContinueRun } from './startRun';

const REROLL_PRICE_IN_DIAMONDS = 10;
/**
 * Seconds that the player has to see new buffs before the buttons react. Otherwise, repeated taps would pay for another
 * roll, or start the run.
 */
const MIN_READING_SECONDS = 0.8;

/**
 * Shows the random buff and debuff for the score challenge, which the player can reroll. The harder they make the run,
 * the higher the score.
 */
@component('M20_Challenge_Buff')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Challenge_Buff extends ChallengePopup {
  private get challenge(): Challenge {
    return getChallenge(PassType.Challenge);
  }

  private get buffSlots(): Node[] {
    return this.nodeArr[0].children;
  }

  /** Picks random buffs when the player opens this view for the first time on a day. */
  override setInfo(): void {
    if (this.challenge.progress.cgBuffList.length === 0) this.rollBuffs();
    this.draw();
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.ignoreTouches(MIN_READING_SECONDS);
  }

  private draw(): void {
    const { progress, row } = this.challenge;
    const entries = [...(row.buff ?? []), ...(row.debuff ?? [])];
    const scoreFactor = entries
      .filter(([id]) => progress.cgBuffList.includes(id))
      .reduce((sum, [, , score]) => sum + score, 1);
    this.labelArr[0].string = formatStr('积分加成：x%d', Number(scoreFactor.toFixed(2)));
    progress.cgBuffList.forEach((id, i) => {
      this.showBuffInSlot(this.buffSlots[i], id, progress.cgBuffLock.includes(i));
    });
    // Hide the buttons for rerolls while all slots are locked, because the player would pay for nothing.
    this.nodeArr[1].setActive(progress.cgBuffLock.length < this.buffSlots.length);
  }

  private showBuffInSlot(slot: Node, id: number, isLocked: boolean): void {
    const { icon = '', name, desc = '', rarity } = Cfg.Buff.get(id)!;
    loadImageIntoSprite(slot.getComByChild(Sprite, 'icon')!, icon);
    loadImageIntoSprite(slot.getComByChild(Sprite, 'bg')!, GameSeting.getRarity(rarity).blockImg);
    slot.getComByChild(Label, 'name')!.string = name;
    slot.getComByChild(RichText, 'desc')!.text = desc;
    slot.getChildByName('lock')!.setActive(isLocked);
    const button = slot.getChildByName('btn')!;
    button.getComponentInChildren(Label)!.string = isLocked ? '取消' : '保留';
    button.opacity = isLocked ? 170 : 255;
  }

  /** Click handler. Locks or unlocks a slot. A locked slot keeps its buff when the player rerolls the others. */
  onClickLock(_event: unknown, slot: string): void {
    const { progress } = this.challenge;
    const i = Number(slot);
    progress.cgBuffLock = progress.cgBuffLock.includes(i)
      ? progress.cgBuffLock.filter((locked) => locked !== i)
      : [...progress.cgBuffLock, i];
    this.draw();
  }

  onBuyReset(): void {
    const { knapsackVo } = Manager.vo;
    if (knapsackVo.has(CurrencyConfigDefine.Diamond) < REROLL_PRICE_IN_DIAMONDS) {
      void AlertManager.showNormalTips('钻石不足');
      return;
    }
    void knapsackVo.useUp(CurrencyConfigDefine.Diamond, REROLL_PRICE_IN_DIAMONDS);
    this.rerollBuffs();
  }

  /** Rerolls the buffs. Called after the rewarded ad has been watched. */
  onAdReset(): void {
    this.rerollBuffs();
  }

  private rerollBuffs(): void {
    const { cgBuffLock } = this.challenge.progress;
    this.rollBuffs();
    this.ignoreTouches(MIN_READING_SECONDS);
    this.buffSlots.forEach((slot, i) => {
      if (cgBuffLock.includes(i)) return;
      tween(slot).stopLast().to(0.1, { scaleY: 0 }).to(0.2, { scaleY: 1 }, { easing: 'backOut' }).start();
    });
    this.scheduleOnce(this.draw, 0.1);
  }

  /** Rolls new buffs for all slots that aren't locked. */
  private rollBuffs(): void {
    const { progress, row } = this.challenge;
    [row.buff ?? [], row.debuff ?? []].forEach((entries, i) => {
      if (progress.cgBuffLock.includes(i)) return;
      const others = entries.filter(([id]) => id !== progress.cgBuffList[i]);
      const picked = GameUtil.weightGetValue(GameUtil.arrToWeight(others));
      if (picked) progress.cgBuffList[i] = picked.id;
    });
  }

  onClickOpenGame(): void {
    const param = {
      Lv: CHALLENGE_LEVEL_ID,
      Buff: [...this.challenge.progress.cgBuffList],
      PassType: PassType.Challenge,
    };
    void startOrContinueRun(() => payForChallenge(PassType.Challenge), param);
  }

  override onClickFrame(): void {
    this.close();
  }
}
