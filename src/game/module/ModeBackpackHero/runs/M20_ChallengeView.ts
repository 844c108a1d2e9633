import { component, field, Label, Node, Sprite, tween } from '#engine';
import type { Milestone } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseOpacity } from '#game/transition/EaseOpacity';
import { pulse } from '../lobby/pulse';
import { PassType } from '../PassType';
import { paint } from '../paint';
import { ChallengePop } from './ChallengePop';
import { challengeOf, lockOf, timeLeft } from './challengeDay';

const ROLL = 'ui/ModeBackpackHero/M20_Challenge_Buff';
/** Width of a box's place, and how far boxes stand above and below the bar in turn. */
const CELL = 60;
const SWAY = 60;
/** Every fourth box is a big one. */
const isBig = (i: number): boolean => i % 4 === 3;

/** The daily run with a buff and a debuff: its score adds up and opens boxes. */
@component('M20_ChallengeView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseOpacity)
export class M20_ChallengeView extends ChallengePop {
  /** The bar, and then a box for each milestone. */
  @field(Node) rewardList!: Node;
  /** Shows what a box holds. */
  @field(Node) talk!: Node;
  /** More tries, once there are none. */
  @field(Node) videoBtn!: Node;
  /** The chosen buff and debuff. */
  @field([Node]) buff: Node[] = [];

  private get challenge(): ReturnType<typeof challengeOf> {
    return challengeOf(PassType.Challenge);
  }

  private get milestones(): readonly Milestone[] {
    return this.challenge.row.milestones ?? [];
  }

  override setInfo(): void {
    this.unscheduleAllCallbacks();
    this.talk.setAttribute({ active: false, scale: 0 });
    this.draw();
    this.drawBoxes();
    this.schedule(this.draw, 1);
  }

  private draw(): void {
    const { day, row } = this.challenge;
    const texts = [
      timeLeft(),
      formatStr('今日剩余挑战次数:%d', day.cgNum),
      formatStr('今日累计：%d', day.cgIntegral),
      row.packTitle ?? row.actName,
    ];
    texts.forEach((text, i) => {
      this.labelArr[i].string = text;
    });
    this.videoBtn.setActive(day.cgNum === 0);
    this.buff.forEach((frame, i) => {
      const chosen = Cfg.Buff.tryGet(day.cgBuffList[i])[1];
      frame.setActive(!!chosen);
      if (!chosen) return;
      paint(frame.getComponent(Sprite)!, GameSeting.getRarity(chosen.rarity).blockImg);
      paint(frame.getComByChild(Sprite, 'icon')!, chosen.icon ?? '');
    });
  }

  // ── Boxes

  private drawBoxes(): void {
    const { milestones } = this;
    const { cgIntegral } = this.challenge.day;
    const width = (milestones.length - 1) * CELL;
    const [bar] = this.rewardList.children;
    bar.x = -width / 2;
    bar.width = width * Math.min(cgIntegral / (milestones.at(-1)?.[3] ?? 1), 1);
    milestones.forEach((milestone, i) => {
      const { children } = this.rewardList;
      const box = (children[i + 1] ?? this.rewardList.addChild(children[1].copy())).setActive(true);
      box.setPosition(i * CELL - width / 2, i % 2 === 0 ? -SWAY : SWAY);
      this.drawBox(box, i, milestone);
    });
  }

  private drawBox(box: Node, i: number, [, , , score]: Milestone): void {
    const { day } = this.challenge;
    const isClaimed = day.cgReward.includes(i);
    const isWon = !isClaimed && day.cgIntegral >= score;
    box.getComByChild(Label, 'wave')!.string = String(score);
    const icon = box.getComByChild(Sprite, 'icon')!;
    const path = isBig(i) ? 'dailychallenge/boxicon_02' : 'boxicon';
    paint(icon, `img/ModeBackpackHero/${path}${isClaimed ? '_open' : ''}`);
    pulse(icon.node, 1.1, 0.3, isWon);
    box.off('click');
    box.on('click', () => (isWon ? this.claim(i) : this.tell(box, i)), this);
  }

  private claim(i: number): void {
    const { day } = this.challenge;
    if (day.cgReward.includes(i)) return;
    day.cgReward.push(i);
    const [id, num] = this.milestones[i];
    Notifier.send(ListenID.Item_GetReward, Manager.items?.briefRewardTo([{ id, num }]) ?? []);
    this.drawBoxes();
  }

  private tell(box: Node, i: number): void {
    const [id, num] = this.milestones[i];
    const slot = this.talk.getChildByName('list')!.findOrAddChild(0).setActive(true);
    paint(slot.getComByChild(Sprite, 'icon')!, Cfg.CurrencyConfig.get(id)!.icon);
    slot.getComByChild(Label, 'val')!.string = `x${num}`;
    this.talk.setAttribute({ active: true, scale: 0 });
    this.talk.position = this.rewardList.position.add(box.position);
    tween(this.talk).stopLast().to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
  }

  // ── Buttons

  /** The run starts from the choice of buffs. */
  onClickOpenGame(): void {
    const missing = lockOf(PassType.Challenge) || (this.challenge.day.cgNum <= 0 && '挑战次数不足');
    if (missing) void AlertManager.showNormalTips(missing);
    else UIManager.Open(ROLL);
  }

  /** Click handler: it runs when the video was watched. */
  onClickAddChallengeNum(): void {
    const { day, row } = this.challenge;
    day.cgNum += row.fightCount[1];
    this.draw();
  }

  override onBtn(_event: unknown, path: string): void {
    if (path.includes('ui/')) UIManager.Open(path);
  }

  override onClickFrame(): void {
    tween(this.talk).stopLast().to(0.05, { scale: 0 }).set({ active: false }).start();
  }
}
