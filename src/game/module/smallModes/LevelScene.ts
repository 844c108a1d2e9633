import { classByName, component, field, type TouchEvent } from '#engine';
import { viewsOf } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import type { ResultParam } from './LevelResult';
import type { LevelParam, LevelWorld } from './LevelWorld';

/** The scene of a small mode, or base of it: builds the level's world, and shows how it ended. */
@component('LevelScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class LevelScene<W extends LevelWorld = LevelWorld> extends FightScene<LevelParam | null> {
  declare game: W | null;
  /** Name of the world's class, where the scene has none of its own. */
  @field(String) world = '';
  /** Seconds in which the end is seen before its result. */
  protected readonly resultDelay: number = 1;
  private isDecided = false;
  /** Path of the view that tells how it ended. */
  private result = '';

  protected createWorld(param: LevelParam): W {
    return new (classByName<W>(this.world)!)(param);
  }

  protected override get exits(): string[] {
    return [...super.exits, this.result];
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onOpenEndView, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWin, this);
    this.changeToch(on);
  }

  /** Touches are for the HUD above it, unless a scene asks for them. */
  changeToch(_on: boolean): void {}

  onTouchMove({ delta }: TouchEvent): void {
    this.game?.drag(delta.x);
  }

  onTouchEnd(): void {}

  override setInfo(): void {
    super.setInfo();
    this.isDecided = false;
    this.result = viewsOf(Game.getCutMode()).result;
    const game = this.createWorld(this.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => this.begin(game));
  }

  /** The level stands. */
  protected begin(game: W): void {
    UIManager.Open(viewsOf(Game.getCutMode()).hud, MVC.openArgs().setIsNeedLoading(false).setMustCome());
    game.start();
  }

  override onClose(): void {
    super.onClose();
    UIManager.callOff(this.result);
  }

  onFightWin(): void {
    this.onOpenEndView(true);
  }

  /** The first end counts. */
  onOpenEndView(isWin = false): void {
    const { game } = this;
    if (!game || this.isDecided) return;
    this.isDecided = true;
    if (isWin) this.keepWin(game);
    this.scheduleOnce(() => {
      game.cleanRewardView();
      UIManager.Open(this.result, MVC.openArgs().setParam(this.resultOf(game, isWin)).setMustCome());
    }, this.resultDelay);
  }

  /** What a win changes for good. */
  protected keepWin(_game: W): void {}

  protected resultOf(game: W, isWin: boolean): ResultParam {
    return { isWin, cfg: game.miniGameCfg, lostBy: game.lostBy };
  }
}
