import { component, Label, type Node, RichText, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { PassType } from '../PassType';
import { paint } from '../paint';
import { ChallengePop } from './ChallengePop';
import { CHALLENGE_LEVEL, challengeOf, payChallenge } from './challengeDay';
import { startRun } from './startRun';

const NEW_ROLL = 10;

/** With which buff and which debuff the score run is played: the harder, the more its score counts. */
@component('M20_Challenge_Buff')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Challenge_Buff extends ChallengePop {
  private get challenge(): ReturnType<typeof challengeOf> {
    return challengeOf(PassType.Challenge);
  }

  private get slots(): Node[] {
    return this.nodeArr[0].children;
  }

  /** Who comes for the first time today finds two chosen. */
  override setInfo(): void {
    if (this.challenge.day.cgBuffList.length === 0) this.roll();
    this.draw();
  }

  private draw(): void {
    const { day, row } = this.challenge;
    const entries = [...(row.buff ?? []), ...(row.debuff ?? [])];
    const factor = entries
      .filter(([id]) => day.cgBuffList.includes(id))
      .reduce((sum, [, , score]) => sum + score, 1);
    this.labelArr[0].string = formatStr('积分加成：x%d', Number(factor.toFixed(2)));
    day.cgBuffList.forEach((id, i) => {
      this.drawSlot(this.slots[i], id, day.cgBuffLock.includes(i));
    });
  }

  private drawSlot(slot: Node, id: number, isLocked: boolean): void {
    const { icon = '', name, desc = '', rarity } = Cfg.Buff.get(id)!;
    paint(slot.getComByChild(Sprite, 'icon')!, icon);
    paint(slot.getComByChild(Sprite, 'bg')!, GameSeting.getRarity(rarity).blockImg);
    slot.getComByChild(Label, 'name')!.string = name;
    slot.getComByChild(RichText, 'desc')!.text = desc;
    slot.getChildByName('lock')!.setActive(isLocked);
    const button = slot.getChildByName('btn')!;
    button.getComponentInChildren(Label)!.string = isLocked ? '取消' : '保留';
    button.opacity = isLocked ? 170 : 255;
  }

  /** Keeps a choice through new rolls, or gives it free again. */
  onClickLock(_event: unknown, slot: string): void {
    const { day } = this.challenge;
    const i = Number(slot);
    day.cgBuffLock = day.cgBuffLock.includes(i)
      ? day.cgBuffLock.filter((locked) => locked !== i)
      : [...day.cgBuffLock, i];
    this.draw();
  }

  onBuyReset(): void {
    const { knapsackVo } = Manager.vo;
    if (knapsackVo.has(CurrencyConfigDefine.Diamond) < NEW_ROLL) {
      void AlertManager.showNormalTips('钻石不足');
      return;
    }
    void knapsackVo.useUp(CurrencyConfigDefine.Diamond, NEW_ROLL);
    this.turn();
  }

  /** Click handler: it runs when the video was watched. */
  onAdReset(): void {
    this.turn();
  }

  private turn(): void {
    const { cgBuffLock } = this.challenge.day;
    this.roll();
    this.slots.forEach((slot, i) => {
      if (cgBuffLock.includes(i)) return;
      tween(slot).stopLast().to(0.1, { scaleY: 0 }).to(0.2, { scaleY: 1 }, { easing: 'backOut' }).start();
    });
    this.scheduleOnce(this.draw, 0.1);
  }

  /** Others in the place of those that aren't locked. */
  private roll(): void {
    const { day, row } = this.challenge;
    [row.buff ?? [], row.debuff ?? []].forEach((entries, i) => {
      if (day.cgBuffLock.includes(i)) return;
      const others = entries.filter(([id]) => id !== day.cgBuffList[i]);
      const drawn = GameUtil.weightGetValue(GameUtil.arrToWeight(others));
      if (drawn) day.cgBuffList[i] = drawn.id;
    });
  }

  onClickOpenGame(): void {
    const param = {
      Lv: CHALLENGE_LEVEL,
      Buff: [...this.challenge.day.cgBuffList],
      PassType: PassType.Challenge,
    };
    void startRun(() => payChallenge(PassType.Challenge), param);
  }

  override onClickFrame(): void {
    this.close();
  }
}
