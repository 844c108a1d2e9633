import { component, field, Label, Node, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { PassType } from '../PassType';
import { lockOf } from '../runs/challengeDay';
import { LobbyPage } from './LobbyPage';
import { FULL_SET } from './startFight';

const HUB = 'ui/setting/MoreGamesView';
/** The hub's page of the chapter mode. */
const CHAPTERS = Game.Mode.CHAINS;
const LAST = 999;

const hasFullSet = (): boolean => ModeBackpackHeroModel.instance.userEquipPack.fitted.length >= FULL_SET;

/** The challenges, each with its tries of the day, and the way to the small games. */
@component('M20_PrePare_Activity')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Activity extends LobbyPage {
  /** Holds an `item` for each challenge, and the ways on. */
  @field(Node) list!: Node;
  @field(Node) MoreGames!: Node;
  @field(Node) miniGames!: Node;
  /** Over the backpack battle's score run. */
  @field(Node) packLock!: Node;

  override setInfo(): void {
    this.MoreGames.zIndex = LAST;
    this.miniGames.setAttribute({ zIndex: LAST, active: Manager.vo.switchVo.GameKnife === 1 });
    this.resetState();
  }

  override onSeen(): void {
    this.resetState();
  }

  /** Draws the list anew, each time that the page is seen. */
  resetState(): void {
    this.unscheduleAllCallbacks();
    const packLock = lockOf(PassType.Challenge);
    this.packLock.setActive(!!packLock).getComByChild(Label, 'lockMsg')!.string = packLock;
    this.packLock.parent!.getChildByName('desc')!.setActive(!packLock);
    const rows = Cfg.activity.getArray();
    Cfg.activity.sort(rows, [['sortId', 1]]);
    const items = this.list.children.filter(({ name, isValid }) => name === 'item' && isValid);
    rows.forEach((row, i) => {
      const item = items[i] ?? this.list.addChild(items[0].copy());
      this.showItem(item, row);
    });
  }

  /** Click handler of the ways on: the key is the path of a view. */
  override onBtn(_event: unknown, key: string): void {
    if (key === HUB) UIManager.Open(HUB, MVC.openArgs().setParam({ pageIndex: CHAPTERS }));
    else if (key.includes('ui/')) UIManager.OpenInQueue(key);
  }

  private showItem(item: Node, row: Readonly<ActivityRow>): void {
    item.zIndex = row.unlockChapter;
    item.getComByChild(Label, 'name')!.string = row.actName;
    const show = (path: string, sprite: Sprite): void =>
      void Manager.loader.loadSpriteToSprit(path, sprite, item);
    show(row.actIcon, item.getComByChild(Sprite, 'picture')!);
    const rewards = item.getChildByName('rewardList')!;
    row.reward.forEach((id, i) => {
      const slot = rewards.findOrAddChild(i);
      const { icon, rarity } = Cfg.CurrencyConfig.get(id)!;
      show(GameSeting.getRarity(rarity).blockImg, slot.getComponent(Sprite)!);
      show(icon, slot.getComByChild(Sprite, 'icon')!);
    });
    rewards.spliceNode(row.reward.length, Number.POSITIVE_INFINITY);

    const button = item.getChildByName('btn')!;
    // Of several levels, their list names the price.
    const price = button.getChildByPath('way/price')!.setActive(row.lvId.length === 1);
    price.getComByChild(Label, 'cost')!.string = `x${Manager.vo.switchVo.fightStamina}`;
    button.off('click');
    button.on('click', () => this.enter(row), this);
    this.showDay(item, row);
    this.schedule(() => this.showDay(item, row), 1);
  }

  private showDay(item: Node, { id, unlockChapter }: ActivityRow): void {
    const isLocked = this.isLocked(unlockChapter);
    const left = ((Time.midnight ?? 0) - Time.serverTimeMs) / 1000;
    const write = (name: string, text: string): void => {
      const label = item.getComByChild(Label, name)!;
      label.string = text;
      // They would shine through what says how it opens.
      label.node.active = !isLocked;
    };
    write('time', formatStr('剩余时间:%s', GameUtil.formatSeconds(left).str));
    write('num', formatStr('今日剩余挑战次数:%d', Manager.challenges?.dayOf(id)?.cgNum ?? 0));
    item.getChildByName('btn')!.setActive(!isLocked);
    const cover = item.getChildByName('mask')!.setActive(isLocked);
    cover.getComByChild(Label, 'lockMsg')!.string = formatStr('通关第%d章解锁', unlockChapter);
  }

  private isLocked(unlockChapter: number): boolean {
    return Manager.leveMgr.vo.curPassLv < unlockChapter;
  }

  /** The fight takes the try when it ends. */
  private enter({ id, unlockChapter, lvId }: ActivityRow): void {
    if (this.isLocked(unlockChapter)) return;
    if (!hasFullSet()) void AlertManager.showNormalTips('装备数量不足');
    else if (!Manager.challenges?.dayOf(id)?.cgNum) void AlertManager.showNormalTips('挑战次数不足');
    else if (lvId.length > 1) {
      UIManager.Open('ui/setting/PassSelectView', MVC.openArgs().setParam({ passList: lvId }));
    } else void Game.startOnce(CHAPTERS, () => this.payAndOpen(lvId[0]));
  }

  private payAndOpen(id: number): void {
    const open = () =>
      Notifier.send(Game.getMouth(CHAPTERS).mouth, CHAPTERS, MVC.openArgs().setParam({ id }));
    const val = Manager.vo.switchVo.fightStamina;
    Notifier.call(CallID.Item_User, { type: CurrencyConfigDefine.Energy, val, call: open });
  }
}
