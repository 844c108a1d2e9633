import { component, field, Label, Node, ScrollView, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { Tab } from '../lobby/tabs';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { PassType } from '../PassType';
import { lockOf } from '../runs/challengeDay';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_Insufficient_Props_Tips': M20_Pop_Insufficient_Props_Tips;
  }
}

/** What is said of a shortage, and which challenge pays it: its `activity` row and its button. */
const COINS = { title: '金币不足', shop: '商城获取金币', challenge: 'coin_challenge' };
const DIAMONDS = { title: '钻石不足', shop: '商城获取钻石', challenge: '' };
const FRAGMENTS = { title: '碎片不足', shop: '商城开箱子', challenge: 'challenge' };
const CHALLENGES: Record<string, number | undefined> = { coin_challenge: 3, challenge: 2 };

/** Where each button leads. */
const TABS: Record<string, Tab> = {
  shop: Tab.Shop,
  sweep: Tab.Fight,
  coin_challenge: Tab.Activity,
  challenge: Tab.Activity,
};

const CARDS = ['ui/ModeBackpackHero/M20_Pop_EquipInfo', 'ui/ModeBackpackHero/M20_Pop_RoleInfo'];

/** Seconds until a page has come forward, and shows what it begins with. */
const PAGE_OPENS = 0.1;
/** The next one can't be swept yet. */
const showWonChapter = () => Notifier.send(ListenID.PrePare_Fight_Skip, Manager.leveMgr.vo.curPassLv);

/** A challenge's own view. While it is locked only the page opens: the dragons' one stands there, too, and opens earlier. */
function viewOf({ id, prefab }: Readonly<ActivityRow>): string | undefined {
  const isLocked = id === PassType.Challenge && !!lockOf(PassType.Challenge);
  return prefab?.includes('ui/') && !isLocked ? prefab : undefined;
}

/** Says what is short, and leads to where it can be earned. */
@component('M20_Pop_Insufficient_Props_Tips')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_Insufficient_Props_Tips extends Pop<{ currencyType: number }> {
  @field(Label) title!: Label;
  @field(Label) itemName!: Label;
  @field(Label) desc!: Label;
  @field(Sprite) frame!: Sprite;
  @field(Sprite) icon!: Sprite;
  @field(Node) fragmentMark!: Node;
  @field(Label) shopText!: Label;
  /** The ways out, named by their keys. */
  @field(Node) ways!: Node;

  override setInfo(): void {
    // Or the piece or hero whose fragments are short.
    const { currencyType } = this.param;
    const words = currencyType === Item.Coin ? COINS : currencyType === Item.Diamond ? DIAMONDS : FRAGMENTS;
    const { name, desc = '', icon, rarity } = Cfg.CurrencyConfig.get(currencyType)!;
    this.title.string = words.title;
    this.shopText.string = words.shop;
    this.itemName.string = name;
    this.desc.string = desc;
    void Manager.loader.loadSpriteToSprit(icon, this.icon, this.node);
    const ground = GameSeting.getRarity(ModeBackpackHeroModel.instance.buffmap[rarity]).blockImg;
    void Manager.loader.loadSpriteToSprit(ground, this.frame, this.node);
    this.fragmentMark.setActive(words === FRAGMENTS);

    this.ways.hideAllChildren();
    this.showWay('shop', true);
    this.showWay('sweep', this.canSweep);
    if (words.challenge) this.showChallenge(words.challenge);
  }

  /** Click handler of the ways out. */
  override onBtn(_event: unknown, key: string): void {
    if (Game.getCutMode() !== Game.Mode.NONE) Notifier.send(ListenID.Fight_BackToMain);
    Notifier.call(CallID.M20_GetMenuView)?.showTab(TABS[key]);
    if (key === 'shop') {
      // Coins stand at the end of the shop's list, and diamonds at its beginning.
      const end = this.param.currencyType === Item.Diamond ? 1 : 0;
      const list = Notifier.call(CallID.M20_GetShopView)?.node.getComponentInChildren(ScrollView);
      list?.scrollToPercentVertical(end, 0.2);
    }
    if (key === 'sweep') Time.delay(PAGE_OPENS, showWonChapter);
    this.close();
    for (const card of CARDS) if (UIManager.isAsked(card)) UIManager.Close(card);
    const challenge = Cfg.activity.find({ id: CHALLENGES[key] });
    const view = challenge && viewOf(challenge);
    if (view) UIManager.OpenInQueue(view);
  }

  override onClickFrame(): void {
    this.close();
  }

  private get canSweep(): boolean {
    const { curPassLv, dailyData } = Manager.leveMgr.vo;
    return curPassLv > 0 && (dailyData.sweep_count > 0 || dailyData.sweep_count_ad > 0);
  }

  /** Once the player has come so far, and by the name of what opens. */
  private showChallenge(key: string): void {
    const row = Cfg.activity.find({ id: CHALLENGES[key] });
    if (!row) return;
    this.showWay(key, Manager.leveMgr.vo.curPassLv >= row.unlockChapter);
    const { actName, packTitle = actName } = row;
    const label = this.ways.getChildByName(key)!.getComByChild(Label, 'label')!;
    label.string = viewOf(row) ? packTitle : actName;
  }

  private showWay(name: string, isOpen: boolean): void {
    this.ways.getChildByName(name)!.setActive(isOpen);
  }
}
