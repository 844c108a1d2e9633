import { component, field, Label, Node, Sprite, tween } from '#engine';
import type { ScoreReward } from '#game/config/activityCfg';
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
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { PassType } from '../PassType';
import { setPulsing } from '../setPulsing';
import { showRewardBubble } from '../showRewardBubble';
import { ChallengePopup } from './ChallengePopup';
import { type Challenge, getChallenge, getChallengeLockText, getChallengeTimeLeftText } from './challenges';

const CHALLENGE_BUFFS_VIEW_PATH = 'ui/ModeBackpackHero/M20_Challenge_Buff';
/** Horizontal distance between two boxes along the progress bar, in px. */
const REWARD_BOX_SPACING = 60;
/** Vertical distance between a box and the progress bar, in px. The boxes are alternately above and below the bar. */
const REWARD_BOX_OFFSET_Y = 60;
/** Every fourth box is a large one. */
const isLargeRewardBox = (i: number): boolean => i % 4 === 3;

/**
 * Entry view of the daily score challenge, which is a run with a buff and a debuff. The scores of a day are added up
 * and unlock reward boxes.
 */
@component('M20_ChallengeView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseOpacity)
export class M20_ChallengeView extends ChallengePopup {
  /** The first child is the progress bar, followed by a box for each milestone. */
  @field(Node) rewardList!: Node;
  /** Speech bubble that shows the contents of a reward box. */
  @field(Node) talk!: Node;
  /** Button that gives more attempts for a rewarded ad. Visible when no attempts are left. */
  @field(Node) videoBtn!: Node;
  /** Icons of the selected buff and debuff. */
  @field([Node]) buff: Node[] = [];

  private get challenge(): Challenge {
    return getChallenge(PassType.Challenge);
  }

  private get milestones(): readonly ScoreReward[] {
    return this.challenge.row.milestones ?? [];
  }

  override setInfo(): void {
    this.unscheduleAllCallbacks();
    this.talk.setAttribute({ active: false, scale: 0 });
    this.draw();
    this.updateRewardBoxes();
    this.schedule(this.draw, 1);
  }

  private draw(): void {
    const { progress, row } = this.challenge;
    const texts = [
      getChallengeTimeLeftText(),
      formatStr('今日剩余挑战次数:%d', progress.cgNum),
      formatStr('今日累计：%d', progress.cgIntegral),
      row.packTitle ?? row.actName,
    ];
    texts.forEach((text, i) => {
      this.labelArr[i].string = text;
    });
    this.videoBtn.setActive(progress.cgNum === 0);
    this.buff.forEach((frame, i) => {
      const chosenBuff = Cfg.Buff.tryGet(progress.cgBuffList[i])[1];
      frame.setActive(!!chosenBuff);
      if (!chosenBuff) return;
      loadImageIntoSprite(frame.getComponent(Sprite)!, GameSeting.getRarity(chosenBuff.rarity).blockImg);
      loadImageIntoSprite(frame.getComByChild(Sprite, 'icon')!, chosenBuff.icon ?? '');
    });
  }

  private updateRewardBoxes(): void {
    const { milestones } = this;
    const { cgIntegral } = this.challenge.progress;
    const width = (milestones.length - 1) * REWARD_BOX_SPACING;
    const [bar] = this.rewardList.children;
    bar.x = -width / 2;
    bar.width = width * Math.min(cgIntegral / (milestones.at(-1)?.[3] ?? 1), 1);
    milestones.forEach((milestone, i) => {
      const { children } = this.rewardList;
      const box = (children[i + 1] ?? this.rewardList.addChild(children[1].copy())).setActive(true);
      box.setPosition(
        i * REWARD_BOX_SPACING - width / 2,
        i % 2 === 0 ? -REWARD_BOX_OFFSET_Y : REWARD_BOX_OFFSET_Y,
      );
      this.updateRewardBox(box, i, milestone);
    });
  }

  private updateRewardBox(box: Node, i: number, [id, num, , score]: ScoreReward): void {
    const { progress } = this.challenge;
    const isClaimed = progress.cgReward.includes(i);
    const isWon = !isClaimed && progress.cgIntegral >= score;
    box.getComByChild(Label, 'wave')!.string = String(score);
    const icon = box.getComByChild(Sprite, 'icon')!;
    const path = isLargeRewardBox(i) ? 'dailychallenge/boxicon_02' : 'boxicon';
    loadImageIntoSprite(icon, `img/ModeBackpackHero/${path}${isClaimed ? '_open' : ''}`);
    setPulsing(icon.node, 1.1, 0.3, isWon);
    box.off('click');
    box.on(
      'click',
      () => (isWon ? this.claimRewardBox(i) : showRewardBubble(this.talk, box, [[id, num]])),
      this,
    );
  }

  private claimRewardBox(i: number): void {
    const { progress } = this.challenge;
    if (progress.cgReward.includes(i)) return;
    progress.cgReward.push(i);
    const [id, num] = this.milestones[i];
    Notifier.send(ListenID.Item_GetReward, Manager.items?.briefRewardTo([{ id, num }]) ?? []);
    this.updateRewardBoxes();
  }

  /** Click handler. Opens the view that shows the buffs and starts the run. */
  onClickOpenGame(): void {
    const refusalReason =
      getChallengeLockText(PassType.Challenge) || (this.challenge.progress.cgNum <= 0 && '挑战次数不足');
    if (refusalReason) void AlertManager.showNormalTips(refusalReason);
    else UIManager.Open(CHALLENGE_BUFFS_VIEW_PATH);
  }

  /** Gives the player more attempts. Called after the rewarded ad has been watched. */
  onClickAddChallengeNum(): void {
    const { progress, row } = this.challenge;
    progress.cgNum += row.fightCount[1];
    this.draw();
  }

  override onBtn(_event: unknown, path: string): void {
    if (path.includes('ui/')) UIManager.Open(path);
  }

  override onClickFrame(): void {
    tween(this.talk).stopLast().to(0.05, { scale: 0 }).set({ active: false }).start();
  }
}
