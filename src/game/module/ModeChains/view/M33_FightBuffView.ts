import { component, field, Node, Sprite, type TouchEvent } from '#engine';
import { ShareButton } from '#game/component/UI/ShareButton';
import { VideoButton } from '#game/component/UI/VideoButton';
import { Cfg } from '#game/config/Cfg';
import { PoolId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { shareLeftFor, videoToShareScene } from '#game/module/ad/videoToShare';
import type { BuffCard } from '#game/module/fight/buff/cards';
import { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GuideStep } from '#game/vo/GuideStep';
import type { ChainsWorld } from '../game/ChainsWorld';
import { poolType } from '../game/kinds';
import { ModeChainsModel } from '../ModeChainsModel';
import { cardTitle } from './cardTitle';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_FightBuffView': M33_FightBuffView;
  }
}

/** Where the guide's text stands: below. */
const BELOW = 2;

/** The choice of cards in chapters; other modes open it for theirs, too. */
@component('M33_FightBuffView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_FightBuffView extends FightBuffView {
  @field(Sprite) titleBg!: Sprite;
  /** Holds the ways to decline. */
  @field(Node) btnList!: Node;

  get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  get game(): ChainsWorld | null {
    return Game.mgr as ChainsWorld | null;
  }

  get titleBgPath(): string | undefined {
    return this.poolData?.titleBg || Cfg.PoolList.tryGet(this.type)[1]?.img;
  }

  override setInfo(): void {
    super.setInfo();
    const { titleBgPath } = this;
    if (titleBgPath) void Manager.loader.loadSpriteToSprit(titleBgPath, this.titleBg, this.node);
    this.labelArr[0].string = cardTitle(this.type, this.poolData);
  }

  override resetList(cards: BuffCard[]): void {
    super.resetList(cards);
    if (cards.length > 0) this.scheduleOnce(() => this.guideToBest(), 0.3 * cards.length + 0.1);
  }

  override selectItem(id: number): void {
    super.selectItem(id);
    if (this.selectIDList.length < this.selectLimt) return;
    // Who has chosen can't decline any more.
    this.btnList.setActive(false);
    const { userVo } = Manager.vo;
    if (userVo.guideIndex !== GuideStep.FirstCard) return;
    Notifier.send(ListenID.Common_Guide_Close);
    userVo.guideIndex = GuideStep.ToEquipment;
  }

  override resetBtn(): void {
    super.resetBtn();
    const declining = {
      GiveUpBtn_1: this.type === PoolId.Demons,
      GiveUpBtn_2: this.type === PoolId.LastStand,
    };
    for (const [name, on] of Object.entries(declining)) this.btnList.getChildByName(name)!.setActive(on);
    this.btnList.setActive(Object.values(declining).includes(true));
    if (this.type === poolType.NormalBuff && !this.poolData?.freeResetNum) this.offerShare();
  }

  /** Click handler of the ways to decline. */
  onClickGiveUp({ location }: TouchEvent): void {
    const hero = this.game?.mainRole;
    if (hero && this.type === PoolId.Demons) {
      hero.behit(hero.getHurt().set({ baseVal: Math.floor(0.5 * hero.curHp) }));
    } else if (hero && this.type === PoolId.LastStand) {
      const second = Cfg.PoolList.get(Cfg.PoolList.get(PoolId.LastStand)?.otherValue?.[0] ?? 0);
      const request = { showNum: 1, isBinding: second?.isEquipId === 1 };
      const [curse] = second ? this.mode.fightBuffWidth(second.id, request, second.Pool) : [];
      if (curse) {
        hero.addBuff(curse.id);
        // What falls to him is its picture alone.
        const picture = { id: 0, num: 1, icon: ModeCfg.Buff.get(curse.id)?.icon };
        this.game!.newGoodsAm(picture, Game.touchToGamePos(location).clone());
      }
    }
    this.close();
  }

  /** While shares are left today, one draws new cards as a video does. */
  private offerShare(): void {
    const [button] = this.nodeArr;
    const shareID = shareLeftFor(videoToShareScene.NormalBuff);
    if (shareID !== undefined) button.getComponent(VideoButton)?.changeToShare({ shareID });
    else button.getComponent(ShareButton)?.changeToVideo();
  }

  private guideToBest(): void {
    if (Manager.vo.userVo.guideIndex !== GuideStep.FirstCard) return;
    const [best] = [...this.itemList].sort((a, b) => b.rarity - a.rarity);
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: best.node, descpos: BELOW });
  }
}
