import { component, field, Label, Node, Sprite, SpriteFrame, type TouchEvent } from '#engine';
import { VideoButton } from '#game/component/UI/VideoButton';
import { Cfg } from '#game/config/Cfg';
import type { Goods } from '#game/config/columns';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { claimDay, normalDay, type SignDay, videoDay } from './days';

/** Days that look better than the others. */
const GOLDEN = [2, 7];
/** Opacity of a video's reward that is still to come; those without a video are full of promise. */
const FAR = 150;

/** Seven days of rewards: one a day, and for a video one more for each day that was signed. */
@component('M20_Pop_SignIn')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_SignIn extends Pop {
  /** Holds an entry for each day, named by it. */
  @field(Node) root!: Node;
  @field(SpriteFrame) goldbg: SpriteFrame | null = null;

  override setInfo(): void {
    for (const { id: day, signReward, signAdReward } of Cfg.sign.getArray()) {
      const entry = this.root.findOrAddChild(day - 1);
      entry.name = String(day);
      const [own, forVideo] = ['itemSign', 'itemAdSign'].map((name) => entry.getChildByName(name)!);
      own.getComByPath(Label, 'img_day_db/txt_day')!.string = formatStr('第%d天', day);
      this.showPart(own, normalDay(day), signReward);
      const { isClaimed, canClaim } = videoDay(day);
      this.showPart(forVideo, { isClaimed, canClaim }, signAdReward);
      forVideo.getComponent(VideoButton)!.setCanClick(canClaim);
      if (!GOLDEN.includes(day) || !this.goldbg) continue;
      for (const part of [own, forVideo]) part.getComponent(Sprite)!.spriteFrame = this.goldbg;
    }
  }

  /** Click handler of both parts: "1" = its video has been watched. */
  Sign({ current }: TouchEvent, data: string): void {
    const withVideo = data === '1';
    if (claimDay(Number(current.parent!.name), withVideo)) {
      Notifier.send(ListenID.ResetView);
      this.setInfo();
    } else if (withVideo) {
      void AlertManager.showNormalTips('今日已视频签到');
    }
  }

  override onClickFrame(): void {
    this.close();
  }

  private showPart(part: Node, { isClaimed, canClaim }: SignDay, goods: readonly Goods[]): void {
    part.opacity = isClaimed || canClaim || part.name === 'itemSign' ? 255 : FAR;
    part.getChildByName('claimable')!.setActive(canClaim);
    part.getChildByName('unenable')!.setActive(isClaimed);
    part.getChildByName('redpoint')!.setActive(canClaim);
    const list = part.getChildByName('List')!;
    goods.forEach(([id, count], i) => {
      const cell = list.findOrAddChild(i);
      const { rarity, icon } = Cfg.CurrencyConfig.get(id)!;
      const show = (path: string, sprite: Sprite): void =>
        void Manager.loader.loadSpriteToSprit(path, sprite, this.node);
      show(GameSeting.getRarity(rarity).blockImg, cell.getComponent(Sprite)!);
      show(icon, cell.getComByChild(Sprite, 'icon')!);
      cell.getChildByName('img_chip')!.setActive(ModeBackpackHeroModel.instance.fragments.includes(id));
      cell.getComByChild(Label, 'count')!.string = `x${count}`;
    });
  }
}
