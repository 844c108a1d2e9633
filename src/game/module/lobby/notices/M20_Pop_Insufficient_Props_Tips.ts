import { component, field, Label, Node, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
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
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { PassType } from '../PassType';
import { getChallengeLockText } from '../runs/challenges';
import { scrollShop } from '../shop/scrollShop';
import { Tab } from '../tabs';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_Insufficient_Props_Tips': M20_Pop_Insufficient_Props_Tips;
  }
}

interface ShortageDialogContent {
  title: string;
  /** Text of the button that opens the shop. */
  shop: string;
  /** Name of the button for the challenge where the player can earn the goods, if there is one. */
  challenge?: string;
}

const DIALOG_CONTENT_BY_CURRENCY: Record<number, ShortageDialogContent | undefined> = {
  [Item.Coin]: { title: '金币不足', shop: '商城获取金币', challenge: 'coin_challenge' },
  [Item.Diamond]: { title: '钻石不足', shop: '商城获取钻石' },
};
const FRAGMENT_DIALOG_CONTENT: ShortageDialogContent = {
  title: '碎片不足',
  shop: '商城开箱子',
  challenge: 'challenge',
};
const CHALLENGE_ID_BY_BUTTON_NAME: Record<string, PassType | undefined> = {
  coin_challenge: PassType.ChallengeCoin,
  challenge: PassType.Challenge,
};

/** The lobby tab that each button opens. */
const TAB_BY_BUTTON_NAME: Record<string, Tab> = {
  shop: Tab.Shop,
  sweep: Tab.Fight,
  coin_challenge: Tab.Activity,
  challenge: Tab.Activity,
};

const DETAIL_VIEW_PATHS = ['ui/ModeBackpackHero/M20_Pop_EquipInfo', 'ui/ModeBackpackHero/M20_Pop_RoleInfo'];

/** Seconds until a lobby page is open and displays its default content. */
const PAGE_OPENING_SECONDS = 0.1;
/**
 * Displays the last completed chapter, because only completed chapters can be swept. A sweep gives the rewards of a
 * chapter without a fight.
 */
const showLastPassedChapter = () => Notifier.send(ListenID.PrePare_Fight_Skip, Manager.leveMgr.vo.curPassLv);

/**
 * Returns the path of a challenge's view, or undefined if the lobby page with all challenges should open instead. That
 * page opens while the backpack challenge is locked, because it also offers the dragon challenge, which is unlocked
 * earlier.
 */
function getChallengeViewPath({ id, prefab }: Readonly<ActivityRow>): string | undefined {
  const isLocked = id === PassType.Challenge && !!getChallengeLockText(PassType.Challenge);
  return prefab?.includes('ui/') && !isLocked ? prefab : undefined;
}

/** Tells the player which goods are missing, and offers to open pages where the player can earn them. */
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
  /** Contains a button for each page where the player can earn the missing goods. Each button's name is its key. */
  @field(Node) ways!: Node;

  override setInfo(): void {
    // ID of the missing currency, or of the hero or piece of equipment whose fragments are missing.
    const { currencyType } = this.param;
    const dialog = DIALOG_CONTENT_BY_CURRENCY[currencyType] ?? FRAGMENT_DIALOG_CONTENT;
    const { name, desc = '', icon, rarity } = Cfg.CurrencyConfig.get(currencyType)!;
    this.title.string = dialog.title;
    this.shopText.string = dialog.shop;
    this.itemName.string = name;
    this.desc.string = desc;
    loadImageIntoSprite(this.icon, icon);
    const framePath = GameSeting.getRarity(ModeBackpackHeroModel.instance.buffmap[rarity]).blockImg;
    loadImageIntoSprite(this.frame, framePath);
    this.fragmentMark.setActive(dialog === FRAGMENT_DIALOG_CONTENT);

    this.ways.hideAllChildren();
    // None of these pages offers fragments of heroes. The hero's details, which are still open, say how to get them.
    if (Cfg.RoleUnlock.find({ id: currencyType, type: RoleType.Hero })) return;
    this.setButtonVisible('shop', true);
    this.setButtonVisible('sweep', this.canSweep);
    if (dialog.challenge) this.showChallengeButton(dialog.challenge);
  }

  /**
   * Click handler of the buttons that open pages where the player can earn the missing goods. `key` is the name of the
   * button.
   */
  override onBtn(_event: unknown, key: string): void {
    if (Game.getCutMode() !== Game.Mode.NONE) Notifier.send(ListenID.Fight_BackToMain);
    Notifier.call(CallID.M20_GetMenuView)?.showTab(TAB_BY_BUTTON_NAME[key]);
    if (key === 'shop') scrollShop(this.param.currencyType);
    if (key === 'sweep') Time.delay(PAGE_OPENING_SECONDS, showLastPassedChapter);
    this.close();
    for (const detailView of DETAIL_VIEW_PATHS)
      if (UIManager.isOpenOrLoading(detailView)) UIManager.Close(detailView);
    const challenge = Cfg.activity.find({ id: CHALLENGE_ID_BY_BUTTON_NAME[key] });
    const view = challenge && getChallengeViewPath(challenge);
    if (view) UIManager.OpenInQueue(view);
  }

  override onClickFrame(): void {
    this.close();
  }

  private get canSweep(): boolean {
    const { curPassLv, dailyData } = Manager.leveMgr.vo;
    return curPassLv > 0 && (dailyData.sweep_count > 0 || dailyData.sweep_count_ad > 0);
  }

  /**
   * Shows a challenge's button if the player has unlocked the challenge. The label is the name of the view that the
   * button opens.
   */
  private showChallengeButton(key: string): void {
    const row = Cfg.activity.find({ id: CHALLENGE_ID_BY_BUTTON_NAME[key] });
    if (!row) return;
    this.setButtonVisible(key, Manager.leveMgr.vo.curPassLv >= row.unlockChapter);
    const { actName, packTitle = actName } = row;
    const label = this.ways.getChildByName(key)!.getComByChild(Label, 'label')!;
    label.string = getChallengeViewPath(row) ? packTitle : actName;
  }

  private setButtonVisible(name: string, isOpen: boolean): void {
    this.ways.getChildByName(name)!.setActive(isOpen);
  }
}
