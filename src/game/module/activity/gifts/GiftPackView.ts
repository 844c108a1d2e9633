import { Button, component, field, Label, Node, Toggle } from '#engine';
import { ButtonBase } from '#game/component/UI/ButtonBase';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { getBilibiliGiftOffers } from './bilibili';
import { getByteDanceGiftOffers } from './byteDance';
import type { GiftOffer } from './GiftOffer';
import { getKuaishouGiftOffers } from './kuaishou';
import { getShareGiftOffers } from './share';

interface GiftParam {
  /** Number of the page that is displayed first, starting with 1. */
  curCheck?: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/platform/PlatformTTSidebarRewardView': GiftPackView;
    'ui/platform/PlatformBLSidebarRewardView': BLGiftPackView;
    'ui/platform/PlatformKSSidebarRewardView': KsGiftPackView;
  }
}

/** Functions that return each view's gifts, keyed by the name of the view's root node. */
const GIFT_OFFER_GETTERS_BY_VIEW_NAME: Record<string, () => GiftOffer[]> = {
  TT_ShareGiftView: getShareGiftOffers,
  PlatformTTSidebarRewardView: getByteDanceGiftOffers,
  PlatformBLSidebarRewardView: getBilibiliGiftOffers,
  PlatformKSSidebarRewardView: getKuaishouGiftOffers,
};

/** Gift view that the platforms require. Players get gifts for sharing the game or for using shortcuts to it. */
@component('GiftPackView')
@MVC.uilayer(MVC.eUILayer.Popup, 'TT_ShareGiftView')
@MVC.uilayer(MVC.eUILayer.Popup, 'PlatformTTSidebarRewardView')
@MVC.transition(EaseScaleTransition, 'TT_ShareGiftView')
@MVC.transition(EaseScaleTransition, 'PlatformTTSidebarRewardView')
export class GiftPackView extends Pop<GiftParam | null> {
  @field(Node) btn_get!: Node;
  @field(Label) getText!: Label;
  /** Tabs of the pages. Empty if the view has a single page. */
  @field([Toggle]) tabs: Toggle[] = [];
  /** Notification badges on the tabs. */
  @field([Node]) dots: Node[] = [];
  /** Contents of the pages. */
  @field([Node]) infos: Node[] = [];

  private pageIndex = 0;

  private get offers(): GiftOffer[] {
    return GIFT_OFFER_GETTERS_BY_VIEW_NAME[this.node.name]();
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Main_ResetView, this.resetView, this);
  }

  override setInfo(): void {
    this.pageIndex = (this.param?.curCheck ?? 1) - 1;
    const { offers } = this;
    if (offers[this.pageIndex].isHidden) this.pageIndex = offers.findIndex(({ isHidden }) => !isHidden);
    this.pageIndex = Math.max(this.pageIndex, 0);
    this.tabs[this.pageIndex]?.check();
    this.resetView();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Called when the player selects a tab. `page` is the number of the page, starting with 1. */
  onTab(_toggle: Toggle, page: string): void {
    this.pageIndex = Number(page) - 1;
    this.resetView();
  }

  override onBtn(_event: unknown, key: string): void {
    if (key !== 'Get') return;
    this.offers[this.pageIndex].onPress();
    this.close();
  }

  private resetView(): void {
    const { offers, pageIndex } = this;
    this.tabs.forEach((tab, i) => {
      tab.node.setActive(!offers[i].isHidden);
      this.dots[i].setActive(offers[i].hasRedDot);
      this.infos[i].setActive(i === pageIndex);
    });
    const { text, isButtonDisabled } = offers[pageIndex];
    this.getText.string = text;
    this.btn_get.setGrayAllChild(isButtonDisabled);
    this.btn_get.getComponent(ButtonBase)?.setCanClick(!isButtonDisabled);
    this.btn_get.getComponent(Button)?.setAttribute({ interactable: !isButtonDisabled });
  }
}

@component('BLGiftPackView')
@MVC.uilayer(MVC.eUILayer.Popup, 'PlatformBLSidebarRewardView')
@MVC.transition(EaseScaleTransition, 'PlatformBLSidebarRewardView')
export class BLGiftPackView extends GiftPackView {}

@component('KsGiftPackView')
@MVC.uilayer(MVC.eUILayer.Guide, 'PlatformKSSidebarRewardView')
@MVC.uiqueue(MVC.eUIQueue.Panel, 'PlatformKSSidebarRewardView')
@MVC.transition(EaseScaleTransition, 'PlatformKSSidebarRewardView')
export class KsGiftPackView extends GiftPackView {}
