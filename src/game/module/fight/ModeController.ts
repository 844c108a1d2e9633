import { type Mode, viewsOf } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { NodePool } from '#game/module/pool/NodePool';
import { CARD_CHOICE } from './buff/cards';
import { Game } from './Game';

/** Seconds until the curtain is closed. */
export const CURTAIN = 0.2;
/** Of a change, without a field: a view that closes must be gone before it opens again. */
const GAP = 0.1;

export interface Curtain {
  title: string;
  /** Paths of what the field is never seen without: they are fetched behind the curtain. */
  sights: readonly string[];
}

/** Hides the field's arrival, and fetches meanwhile what it is never seen without. */
export function drawCurtain({ title, sights }: Curtain, args: MVC.OpenArgs): void {
  Notifier.send(ListenID.Game_StartLoadMap, title);
  args.setNeeds(sights);
  for (const sight of sights) Manager.loader.preloadRes(sight);
}

/**
 * The door of a mode: opens its fights one after the other, each behind a curtain, and closes them. Every mode's
 * controller extends it and listens for the whole run, so it stands in the first download: worlds and views may not.
 */
export abstract class ModeController<
  M extends MVC.BaseModel & { readonly gameMode: Mode },
> extends MVC.MController<M> {
  /** Of the latest fight: a replay is the same again. */
  protected oldArgs = MVC.openArgs();
  /** Seconds between two fights, behind the curtain. */
  protected readonly changeSeconds: number = 1;
  /** Tells a change that waits whether it is still wanted. */
  private changes = 0;

  constructor(model: M) {
    super();
    this.setup(model);
    this.changeListener(true);
  }

  get cutMode(): Mode {
    return Game.getCutMode();
  }

  protected get isPlayed(): boolean {
    return this.cutMode === this.mode.gameMode;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Game_Load, this.onOpenGame, this);
    Notifier.changeListener(on, ListenID.Game_Replay, this.onReplay, this);
    Notifier.changeListener(on, ListenID.Game_NextLV, this.onNextLV, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.backToMain, this);
  }

  /** Null where there is no such level: the fight itself says so. */
  protected abstract curtainFor(args: MVC.OpenArgs): Curtain | null;

  onOpenGame(mode: Mode, args: MVC.OpenArgs): void {
    if (mode !== this.mode.gameMode) return;
    this.changes++;
    this.oldArgs = args;
    this.drawCurtain(args);
    UIManager.Open(viewsOf(mode).scene, args.setDailyTime(CURTAIN).setIsNeedLoading(false).setNodeGroup(0));
  }

  onReplay(): void {
    if (this.isPlayed) this.change(this.oldArgs);
  }

  onNextLV(args: MVC.OpenArgs): void {
    if (this.isPlayed) this.change(args, () => NodePool.clear());
  }

  /** The lobby comes back by itself. */
  backToMain(): void {
    if (!this.isPlayed) return;
    this.changes++;
    this.closeGame();
    NodePool.clear();
  }

  /** Closing the scene, the last of them, ends the fight's world. */
  closeGame(): void {
    Notifier.send(ListenID.Fight_SetPause, true);
    const { hud, result, scene } = viewsOf(this.mode.gameMode);
    for (const view of [CARD_CHOICE, hud, result, scene]) if (UIManager.isAsked(view)) UIManager.Close(view);
  }

  private drawCurtain(args: MVC.OpenArgs): void {
    const curtain = this.curtainFor(args);
    if (curtain) drawCurtain(curtain, args);
  }

  /** Behind the curtain the old field stays until just before the new one comes. */
  private change(args: MVC.OpenArgs, tidy = () => {}): void {
    const change = ++this.changes;
    Notifier.send(ListenID.Fight_SetPause, true);
    // It stays so when the view closes in which the player asked for that.
    Game.mgr?.gameEnd();
    this.drawCurtain(args);
    // The player may leave meanwhile.
    Time.delay(this.changeSeconds - GAP, () => {
      if (change !== this.changes) return;
      this.closeGame();
      tidy();
    });
    Time.delay(this.changeSeconds, () => {
      if (change === this.changes) Notifier.send(ListenID.Game_Load, this.mode.gameMode, args);
    });
  }
}
