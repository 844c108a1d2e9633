import { Button, component, field, Label, Node, Toggle } from '#engine';
import { ButtonBase } from '#game/component/UI/ButtonBase';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { bilibiliOffers } from './bilibili';
import { byteDanceOffers } from './byteDance';
import { kuaishouOffers } from './kuaishou';
import type { Offer } from './Offer';
import { shareOffers } from './share';

interface GiftParam {
  /** The page to begin with, from 1. */
  curCheck?: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/platform/PlatformTTSidebarRewardView': GiftPackView;
    'ui/platform/PlatformBLSidebarRewardView': BLGiftPackView;
    'ui/platform/PlatformKSSidebarRewardView': KsGiftPackView;
  }
}

/** What a view offers, by the name of its root. */
const OFFERS: Record<string, () => Offer[]> = {
  TT_ShareGiftView: shareOffers,
  PlatformTTSidebarRewardView: byteDanceOffers,
  PlatformBLSidebarRewardView: bilibiliOffers,
  PlatformKSSidebarRewardView: kuaishouOffers,
};

/** Gifts that a host asks for: the player gets them for sharing the game, or for keeping it at hand. */
@component('GiftPackView')
@MVC.uilayer(MVC.eUILayer.Popup, 'TT_ShareGiftView')
@MVC.uilayer(MVC.eUILayer.Popup, 'PlatformTTSidebarRewardView')
@MVC.transition(EaseScaleTransition, 'TT_ShareGiftView')
@MVC.transition(EaseScaleTransition, 'PlatformTTSidebarRewardView')
export class GiftPackView extends Pop<GiftParam | null> {
  @field(Node) btn_get!: Node;
  @field(Label) getText!: Label;
  /** These three by page; a view with one page has none of them. */
  @field([Toggle]) tabs: Toggle[] = [];
  @field([Node]) dots: Node[] = [];
  @field([Node]) infos: Node[] = [];

  private page = 0;

  private get offers(): Offer[] {
    return OFFERS[this.node.name]();
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Main_ResetView, this.resetView, this);
  }

  override setInfo(): void {
    this.page = (this.param?.curCheck ?? 1) - 1;
    const { offers } = this;
    if (offers[this.page].isMissing) this.page = offers.findIndex(({ isMissing }) => !isMissing);
    this.page = Math.max(this.page, 0);
    this.tabs[this.page]?.check();
    this.resetView();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Check handler of the tabs: their data is the page, from 1. */
  onTab(_toggle: Toggle, page: string): void {
    this.page = Number(page) - 1;
    this.resetView();
  }

  override onBtn(_event: unknown, key: string): void {
    if (key !== 'Get') return;
    this.offers[this.page].press();
    this.close();
  }

  private resetView(): void {
    const { offers, page } = this;
    this.tabs.forEach((tab, i) => {
      tab.node.setActive(!offers[i].isMissing);
      this.dots[i].setActive(offers[i].isMarked);
      this.infos[i].setActive(i === page);
    });
    const { text, isDone } = offers[page];
    this.getText.string = text;
    this.btn_get.setGrayAllChild(isDone);
    this.btn_get.getComponent(ButtonBase)?.setCanClick(!isDone);
    this.btn_get.getComponent(Button)?.setAttribute({ interactable: !isDone });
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
