import { component, field, Label, Node, Sprite } from '#engine';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { requestFight } from '#game/module/fight/requestFight';
import { LobbyPage } from './LobbyPage';
import { loadImageIntoSprite } from './loadImageIntoSprite';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { PassType } from './PassType';
import { getChallengeLockText, getChallengeTimeLeftText } from './runs/challenges';

const MORE_GAMES_VIEW_PATH = 'ui/setting/MoreGamesView';
/**
 * Game mode of the main fight. The "More games" view has a page for each game mode and opens it by the mode's number.
 */
const CHAPTER_GAME_MODE = Game.Mode.CHAINS;
const END_OF_LIST_Z_INDEX = 999;

/** Lists the daily challenges with their remaining attempts, and the buttons that open the mini-games. */
@component('M20_PrePare_Activity')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Activity extends LobbyPage {
  /** Contains an `item` node for each challenge, as well as `MoreGames` and `miniGames`. */
  @field(Node) list!: Node;
  @field(Node) MoreGames!: Node;
  @field(Node) miniGames!: Node;
  /** Covers the score challenge of the backpack battle while it is locked. */
  @field(Node) packLock!: Node;

  override setInfo(): void {
    this.MoreGames.zIndex = END_OF_LIST_Z_INDEX;
    this.miniGames.setAttribute({
      zIndex: END_OF_LIST_Z_INDEX,
      active: Manager.vo.switchVo.GameKnife === 1,
    });
    this.resetState();
  }

  override onShownAgain(): void {
    this.resetState();
  }

  /** Updates the list. Called each time the page is displayed. */
  resetState(): void {
    this.unscheduleAllCallbacks();
    const packLock = getChallengeLockText(PassType.Challenge);
    this.packLock.setActive(!!packLock).getComByChild(Label, 'lockMsg')!.string = packLock;
    this.packLock.parent!.getChildByName('desc')!.setActive(!packLock);
    const rows = Cfg.activity.getArray();
    Cfg.activity.sort(rows, [['sortId', 1]]);
    const items = this.list.children.filter(({ name, isValid }) => name === 'item' && isValid);
    rows.forEach((row, i) => {
      const item = items[i] ?? this.list.addChild(items[0].copy());
      this.fillChallengeEntry(item, row);
    });
  }

  /** Click handler of the buttons that lead to other views. The key is the path of the view. */
  override onBtn(_event: unknown, key: string): void {
    if (key === MORE_GAMES_VIEW_PATH)
      UIManager.Open(MORE_GAMES_VIEW_PATH, MVC.openArgs().setParam({ pageIndex: CHAPTER_GAME_MODE }));
    else if (key.includes('ui/')) UIManager.OpenInQueue(key);
  }

  private fillChallengeEntry(item: Node, row: Readonly<ActivityRow>): void {
    item.zIndex = row.unlockChapter;
    item.getComByChild(Label, 'name')!.string = row.actName;
    loadImageIntoSprite(item.getComByChild(Sprite, 'picture')!, row.actIcon);
    const rewards = item.getChildByName('rewardList')!;
    row.reward.forEach((id, i) => {
      const slot = rewards.findOrAddChild(i);
      const { icon, rarity } = Cfg.CurrencyConfig.get(id)!;
      loadImageIntoSprite(slot.getComponent(Sprite)!, GameSeting.getRarity(rarity).blockImg);
      loadImageIntoSprite(slot.getComByChild(Sprite, 'icon')!, icon);
    });
    rewards.spliceNode(row.reward.length, Number.POSITIVE_INFINITY);

    const button = item.getChildByName('btn')!;
    // If there are several levels to choose from, the view with the levels shows the price instead.
    const price = button.getChildByName('price')!.setActive(row.lvId.length === 1);
    price.getComByChild(Label, 'cost')!.string = String(Manager.vo.switchVo.fightStamina);
    button.off('click');
    button.on('click', () => this.openChallenge(row), this);
    this.updateItem(item, row);
    this.schedule(() => this.updateItem(item, row), 1);
  }

  private updateItem(item: Node, { id, unlockChapter }: ActivityRow): void {
    const isLocked = this.isLockedUntilChapter(unlockChapter);
    const setText = (name: string, text: string): void => {
      const label = item.getComByChild(Label, name)!;
      label.string = text;
      // Hide the texts of a locked challenge. Otherwise, they would be visible behind the message that explains how to
      // unlock it.
      label.node.active = !isLocked;
    };
    setText('time', getChallengeTimeLeftText());
    setText('num', formatStr('今日剩余挑战次数:%d', Manager.challenges?.getChallengeState(id)?.cgNum ?? 0));
    item.getChildByName('btn')!.setActive(!isLocked);
    const lockCover = item.getChildByName('mask')!.setActive(isLocked);
    lockCover.getComByChild(Label, 'lockMsg')!.string = formatStr('通关第%d章解锁', unlockChapter);
  }

  private isLockedUntilChapter(unlockChapter: number): boolean {
    return Manager.leveMgr.vo.curPassLv < unlockChapter;
  }

  /** Opens a challenge. One of today's attempts is used up when the fight ends. */
  private openChallenge({ id, unlockChapter, lvId }: ActivityRow): void {
    if (this.isLockedUntilChapter(unlockChapter)) return;
    if (ModeBackpackHeroModel.instance.userEquipPack.hasEmptySlot)
      void AlertManager.showNormalTips('装备数量不足');
    else if (!Manager.challenges?.getChallengeState(id)?.cgNum)
      void AlertManager.showNormalTips('挑战次数不足');
    else if (lvId.length > 1) {
      UIManager.Open('ui/setting/PassSelectView', MVC.openArgs().setParam({ passList: lvId }));
    } else void requestFight(CHAPTER_GAME_MODE, () => this.payAndStartFight(lvId[0]));
  }

  private payAndStartFight(id: number): void {
    Game.payEnergyAndStart(() => Game.openFight(CHAPTER_GAME_MODE, { id }));
  }
}
