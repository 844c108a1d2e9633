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
import { NotifyID } from '#game/NotifyID';
import type { Level } from '#game/vo/Level';
import type { ChapterParam } from './game/ChainsWorld';
import { ModeChainsModel } from './ModeChainsModel';

const SCENE = 'ui/ModeChains/M33_FightScene';
/** Closing the scene, the last of them, ends the fight's world. */
const VIEWS = ['ui/ModeChains/M33_FightBuffView', 'ui/ModeChains/M33_FightUIView', SCENE];
/** Seconds between two fights, behind the loading sign. */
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
    this.preloadGround(args);
    UIManager.Open(SCENE, args.setIsNeedLoading(false).setNodeGroup(0));
  }

  /** The field is never seen without it. */
  private preloadGround({ param }: MVC.OpenArgs): void {
    const { id = 0 } = (param ?? {}) as ChapterParam;
    const ground = Cfg.BagModeLv.get(id)?.sceneMap;
    if (ground) Manager.loader.preloadRes(ground);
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

  /** The old field stays behind the loading sign until just before the new one comes. */
  private change(args: MVC.OpenArgs, tidy = () => {}): void {
    const { mgr } = Game;
    Notifier.send(ListenID.Fight_SetPause, true);
    Notifier.send(NotifyID.Game_LoadingView, true);
    this.preloadGround(args);
    Time.delay(CHANGE - GAP, () => {
      if (!mgr || Game.mgr !== mgr) return;
      this.closeGame();
      tidy();
    });
    Time.delay(CHANGE, () => {
      Notifier.send(NotifyID.Game_LoadingView, false);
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
