import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import type { Level } from '#game/vo/Level';
import { firstSights, titleOf } from './entrance';
import type { ChapterParam } from './game/ChainsWorld';
import { ModeChainsModel } from './ModeChainsModel';

const SCENE = 'ui/ModeChains/M33_FightScene';
/** Closing the scene, the last of them, ends the fight's world. */
const VIEWS = ['ui/ModeChains/M33_FightBuffView', 'ui/ModeChains/M33_FightUIView', SCENE];
/** Seconds until the curtain is closed. */
const CURTAIN = 0.2;
/** Seconds between two fights, behind the curtain. */
const CHANGE = 1;
/** Of it, without a field: a view that closes must be gone before it opens again. */
const GAP = 0.1;

/** Opens the chapters' fights, one after the other, and tells the game how far the player has come in them. */
export class ModeChainsController extends MVC.MController<ModeChainsModel> {
  /** Of the latest fight: a replay is the same again. */
  private oldArgs = MVC.openArgs();

  constructor() {
    super();
    this.setup(ModeChainsModel.instance);
    Manager.challenges = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ModeChainsController';
  }

  private get isPlayed(): boolean {
    return Game.getCutMode() === Game.Mode.CHAINS;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
    Notifier.changeListener(on, ListenID.Game_Load, this.onOpenGame, this);
    Notifier.changeListener(on, ListenID.Game_Replay, this.onReplay, this);
    Notifier.changeListener(on, ListenID.Game_NextLV, this.onNextLV, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.backToMain, this);
    Notifier.changeCall(on, CallID.Game_GetLeverVo, this.game_GetLeverVo, this);
  }

  private loginFinish(): void {
    this.mode.loginFinish();
  }

  private game_GetLeverVo(): Level.Mgr | undefined {
    return this.mode.levelVo;
  }

  private onOpenGame(mode: Game.Mode, args: MVC.OpenArgs): void {
    if (mode !== Game.Mode.CHAINS) return;
    this.oldArgs = args;
    this.drawCurtain(args);
    UIManager.Open(SCENE, args.setDailyTime(CURTAIN).setIsNeedLoading(false).setNodeGroup(0));
  }

  /** Behind it what the level shows first is fetched. */
  private drawCurtain(args: MVC.OpenArgs): void {
    const level = Cfg.BagModeLv.get((args.param as ChapterParam | null)?.id ?? 0);
    if (!level) return;
    Notifier.send(ListenID.Game_StartLoadMap, titleOf(level));
    args.setNeeds(firstSights(level));
    for (const sight of args.needs) Manager.loader.preloadRes(sight);
  }

  private closeGame(): void {
    Notifier.send(ListenID.Fight_SetPause, true);
    for (const view of VIEWS) if (UIManager.isAsked(view)) UIManager.Close(view);
  }

  private onReplay(): void {
    if (this.isPlayed) this.change(this.oldArgs);
  }

  private onNextLV(args: MVC.OpenArgs): void {
    if (this.isPlayed) this.change(args, () => NodePool.clear());
  }

  /** Behind the curtain the old field stays until just before the new one comes. */
  private change(args: MVC.OpenArgs, tidy = () => {}): void {
    const { mgr } = Game;
    Notifier.send(ListenID.Fight_SetPause, true);
    // It stays so when the view closes in which the player asked for that.
    mgr?.gameEnd();
    this.drawCurtain(args);
    Time.delay(CHANGE - GAP, () => {
      if (!mgr || Game.mgr !== mgr) return;
      this.closeGame();
      tidy();
    });
    Time.delay(CHANGE, () => {
      // The player may have left meanwhile.
      if (this.isPlayed) Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, args);
    });
  }

  private backToMain(): void {
    if (!this.isPlayed) return;
    this.closeGame();
    NodePool.clear();
  }
}
