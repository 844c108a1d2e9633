import { component, field, type GameTouchEvent, Node, Sprite } from '#engine';
import { ShareButton, VideoButton } from '#game/component/UI/rewardButtons';
import { Cfg } from '#game/config/Cfg';
import { CardPoolId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { getAvailableShareId, videoToShareScene } from '#game/module/ad/videoToShare';
import type { BuffCard } from '#game/module/fight/buff/cards';
import { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GuideStep } from '#game/vo/GuideStep';
import type { ChapterWorld } from '../game/ChapterWorld';
import { poolType } from '../game/enums';
import { ModeChainsModel } from '../ModeChainsModel';
import { getCardChoiceTitle } from './getCardChoiceTitle';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_FightBuffView': M33_FightBuffView;
  }
}

/** Value of `descpos` that places the guide's text below the target. */
const TEXT_PLACEMENT_BELOW_TARGET = 2;

/** Lets the player choose cards in chapters. Other modes also use this view for their cards. */
@component('M33_FightBuffView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_FightBuffView extends FightBuffView {
  @field(Sprite) titleBg!: Sprite;
  /** Parent of the decline buttons. */
  @field(Node) btnList!: Node;

  get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  get game(): ChapterWorld | null {
    return Game.mgr as ChapterWorld | null;
  }

  get titleBgPath(): string | undefined {
    return this.poolData?.titleBg || Cfg.PoolList.tryGet(this.type)[1]?.img;
  }

  override setInfo(): void {
    super.setInfo();
    const { titleBgPath } = this;
    if (titleBgPath) void Manager.loader.loadSpriteToSprit(titleBgPath, this.titleBg, this.node);
    this.labelArr[0].string = getCardChoiceTitle(this.type, this.poolData);
  }

  override resetList(cards: BuffCard[]): void {
    super.resetList(cards);
    if (cards.length > 0) this.scheduleOnce(() => this.pointAtBestCard(), 0.3 * cards.length + 0.1);
  }

  override selectItem(id: number): void {
    super.selectItem(id);
    if (this.selectIDList.length < this.selectLimt) return;
    // After choosing a card, the player can no longer decline.
    this.btnList.setActive(false);
    const { userVo } = Manager.vo;
    if (userVo.guideIndex !== GuideStep.FirstCard) return;
    Notifier.send(ListenID.Common_Guide_Close);
    userVo.guideIndex = GuideStep.OpenEquipmentTab;
  }

  override resetBtn(): void {
    super.resetBtn();
    const declineButtons = {
      GiveUpBtn_1: this.type === CardPoolId.DemonBlessing,
      GiveUpBtn_2: this.type === CardPoolId.LastStand,
    };
    for (const [name, on] of Object.entries(declineButtons)) this.btnList.getChildByName(name)!.setActive(on);
    this.btnList.setActive(Object.values(declineButtons).includes(true));
    if (this.type === poolType.NormalBuff && !this.poolData?.freeResetNum) this.offerShareOrAd();
  }

  /**
   * Click handler of the buttons that decline the cards. Declining costs half of the hero's hit points, or gives the
   * hero a curse.
   */
  onClickGiveUp({ location }: GameTouchEvent): void {
    const hero = this.game?.mainRole;
    if (hero && this.type === CardPoolId.DemonBlessing) {
      hero.behit(hero.getHurt().set({ baseVal: Math.floor(0.5 * hero.curHp) }));
    } else if (hero && this.type === CardPoolId.LastStand) {
      const cursePool = Cfg.PoolList.get(Cfg.PoolList.get(CardPoolId.LastStand)?.otherValue?.[0] ?? 0);
      const request = { showNum: 1, isBinding: cursePool?.isEquipId === 1 };
      const [curse] = cursePool ? this.mode.fightBuffWidth(cursePool.id, request, cursePool.Pool) : [];
      if (curse) {
        hero.addBuff(curse.id);
        // This pickup only displays the icon of the curse. The hero already has the curse.
        const iconDrop = { id: 0, num: 1, icon: ModeCfg.Buff.get(curse.id)?.icon };
        this.game!.newGoodsAm(iconDrop, Game.touchToGamePos(location).clone());
      }
    }
    this.close();
  }

  /**
   * Lets the player share the game to get a reroll, if that is still possible today. Otherwise, the reroll requires a
   * rewarded ad.
   */
  private offerShareOrAd(): void {
    const [button] = this.nodeArr;
    const shareID = getAvailableShareId(videoToShareScene.NormalBuff);
    if (shareID !== undefined) button.getComponent(VideoButton)?.changeToShare({ shareID });
    else button.getComponent(ShareButton)?.changeToVideo();
  }

  private pointAtBestCard(): void {
    if (Manager.vo.userVo.guideIndex !== GuideStep.FirstCard) return;
    const [best] = [...this.itemList].sort((a, b) => b.rarity - a.rarity);
    Notifier.send(ListenID.Common_Guide_Forcus, {
      targetNode: best.node,
      descpos: TEXT_PLACEMENT_BELOW_TARGET,
    });
  }
}
