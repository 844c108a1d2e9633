import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { firstSights, START_PICK } from '../entrance';
import { ChainsWorld, type ChapterParam } from '../game/ChainsWorld';
import { settleFight } from '../settleFight';
import { picturesFor } from './M33_Pop_GameEnd';

const END = 'ui/ModeChains/M33_Pop_GameEnd';
const NEW_WEAPON = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
/** Seconds until the network is free for what comes after the fight. */
const WELL_UNDER_WAY = 20;
/** Everything short of a win is less than the whole. */
const MOST_OF_A_LOSS = 0.99;

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_FightScene': M33_FightScene;
  }
}

/** A chapter's fight, from its level's parameters to the screens that end it. */
@component('M33_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M33_FightScene extends FightScene<ChapterParam | null> {
  declare game: ChainsWorld | null;
  protected override readonly revive = 'ui/ModeChains/M33_Pop_Revive';
  private isSettled = false;

  protected override get exits(): string[] {
    const { game } = this;
    const rewards = game ? game.mode.getRewardlist(game.miniGameCfg.lvid) : [];
    return [...super.exits, END, ...picturesFor(rewards)];
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onOpenEndView, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWin, this);
  }

  override setInfo(): void {
    super.setInfo();
    this.isSettled = false;
    const game = new ChainsWorld(this.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => {
      UIManager.Open('ui/ModeChains/M33_FightUIView', MVC.openArgs().setIsNeedLoading(false).setMustCome());
      game.start();
    });
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.scheduleOnce(this.fetchNext, WELL_UNDER_WAY);
  }

  /** The player hears what he has won, and goes on at once, also where the network has just gone. */
  private fetchNext(): void {
    Manager.loader.hold(NEW_WEAPON).catch(() => {});
    const { CurChallengeLv } = Manager.leveMgr;
    const isPlayed = this.game?.miniGameCfg.lvid === CurChallengeLv;
    // None comes after the last one.
    const [, next] = Cfg.BagModeLv.tryGet(isPlayed ? CurChallengeLv + 1 : CurChallengeLv);
    if (!next) return;
    // On its card in the lobby, and on its field.
    for (const sight of [next.lvicon, ...firstSights(next)]) if (sight) Manager.loader.preloadRes(sight);
  }

  override onClose(): void {
    super.onClose();
    UIManager.callOff(END);
  }

  /** The fight is settled here, once: the result only shows what the player has already. */
  onOpenEndView(isWin = false): void {
    const { game } = this;
    if (!game || this.isSettled) return;
    this.isSettled = true;
    game.cleanRewardView();
    UIManager.callOff(START_PICK);
    UIManager.cleanDelayView();
    // What the end opens, as a new weapon, is told in views of its own: they wait behind the result.
    UIManager.StoreInQueue(END);
    const { miniGameCfg: cfg } = game;
    const progress = isWin ? 1 : Math.min(game.progress, MOST_OF_A_LOSS);
    const paid = settleFight(cfg, isWin, progress);
    const args = MVC.openArgs().setParam({ isWin, cfg, progress, paid });
    UIManager.Open(END, args.setDailyTime(0.2).setMustCome());
  }

  onFightWin(): void {
    this.onOpenEndView(true);
  }
}
