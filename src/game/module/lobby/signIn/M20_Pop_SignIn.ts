import { component, field, type GameTouchEvent, Label, Node, Sprite, SpriteFrame } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Cfg } from '#game/config/Cfg';
import type { Goods } from '#game/config/columnTypes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import {
  claimDailySignInReward,
  getAdSignInRewardState,
  getFreeSignInRewardState,
  type RewardState,
} from './signInRewards';

/** Sign-in days that have a golden background behind their rewards. */
const DAYS_WITH_GOLDEN_BACKGROUND = [2, 7];
/** Opacity of ad rewards that can't be claimed yet. Free rewards are always fully opaque to look more attractive. */
const LOCKED_REWARD_OPACITY = 150;

/**
 * The rewards for signing in on seven days. The player can claim one free reward per day. After that, the same day
 * offers a second reward for a rewarded ad.
 */
@component('M20_Pop_SignIn')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_SignIn extends Pop {
  /** Contains an entry for each day, named after the number of the day. */
  @field(Node) root!: Node;
  @field(SpriteFrame) goldbg: SpriteFrame | null = null;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.setInfo, this);
  }

  override setInfo(): void {
    for (const { id: day, signReward, signAdReward } of Cfg.sign.getArray()) {
      const entry = this.root.findOrAddChild(day - 1);
      entry.name = String(day);
      const [freePart, adPart] = ['itemSign', 'itemAdSign'].map((name) => entry.getChildByName(name)!);
      freePart.getComByPath(Label, 'img_day_db/txt_day')!.string = formatStr('第%d天', day);
      this.showReward(freePart, getFreeSignInRewardState(day), signReward);
      const adRewardState = getAdSignInRewardState(day);
      this.showReward(adPart, adRewardState, signAdReward);
      adPart.getComponent(VideoButton)!.setCanClick(adRewardState.canClaim);
      if (!DAYS_WITH_GOLDEN_BACKGROUND.includes(day) || !this.goldbg) continue;
      for (const part of [freePart, adPart]) part.getComponent(Sprite)!.spriteFrame = this.goldbg;
    }
  }

  /**
   * Click handler of both rewards of a day. `data` is "1" for the second reward, after the rewarded ad has been
   * watched.
   */
  Sign({ current }: GameTouchEvent, data: string): void {
    const withAd = data === '1';
    if (claimDailySignInReward(Number(current.parent!.name), withAd)) {
      Notifier.send(ListenID.ResetView);
      this.setInfo();
    } else if (withAd) {
      void AlertManager.showNormalTips('今日已视频签到');
    }
  }

  override onClickFrame(): void {
    this.close();
  }

  private showReward(part: Node, { isClaimed, canClaim }: RewardState, goods: readonly Goods[]): void {
    part.opacity = isClaimed || canClaim || part.name === 'itemSign' ? 255 : LOCKED_REWARD_OPACITY;
    part.getChildByName('claimable')!.setActive(canClaim);
    part.getChildByName('unenable')!.setActive(isClaimed);
    part.getChildByName('redpoint')!.setActive(canClaim);
    const list = part.getChildByName('List')!;
    goods.forEach(([id, count], i) => {
      const cell = list.findOrAddChild(i);
      const { rarity, icon } = Cfg.CurrencyConfig.get(id)!;
      loadImageIntoSprite(cell.getComponent(Sprite)!, GameSeting.getRarity(rarity).blockImg);
      loadImageIntoSprite(cell.getComByChild(Sprite, 'icon')!, icon);
      cell.getChildByName('img_chip')!.setActive(ModeBackpackHeroModel.instance.fragments.includes(id));
      cell.getComByChild(Label, 'count')!.string = `x${count}`;
    });
  }
}
