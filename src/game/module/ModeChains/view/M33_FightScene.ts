import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import { ChainsWorld, type ChapterParam } from '../game/ChainsWorld';

const END = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE = 'ui/ModeChains/M33_Pop_Revive';

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/ModeChains/M33_FightScene': ChapterParam;
  }
}

/** A chapter's fight, from its level's parameters to the screens that end it. */
@component('M33_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M33_FightScene extends FightScene {
  declare game: ChainsWorld | null;
  /** The hero died while the fight stood still: his offer waits until it goes on. */
  private isReviveDue = false;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onOpenEndView, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWin, this);
    Notifier.changeListener(on, ListenID.Fight_OpenReliveView, this.onOpenReliveView, this);
    Notifier.changeListener(on, ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override setInfo(): void {
    super.setInfo();
    this.isReviveDue = false;
    const game = new ChainsWorld(this._openArgs.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => {
      UIManager.Open('ui/ModeChains/M33_FightUIView', MVC.openArgs().setIsNeedLoading(false));
      game.gameState = Game.State.START;
    });
  }

  onOpenEndView(isWin = false): void {
    const { game } = this;
    if (!game) return;
    game.cleanRewardView();
    const args = MVC.openArgs().setParam({ isWin, cfg: game.miniGameCfg });
    UIManager.Open(END, args.setDailyTime(0.2).setIsNeedLoading(false));
    const { curActivity, mode } = game;
    if (game.isChallenge && curActivity) mode.rVo.activityList[curActivity.id].cgNum--;
  }

  onFightWin(): void {
    this.onOpenEndView(true);
  }

  onOpenReliveView(): void {
    const { game } = this;
    // A last shot that still flew changes nothing.
    if (!game || game.isOver) return;
    if (game.gameState === Game.State.PAUSE) {
      this.isReviveDue = true;
      return;
    }
    Notifier.send(ListenID.Fight_SetPause, true);
    game.cleanRewardView();
    UIManager.Open(REVIVE);
  }

  private onGameState(state: Game.State): void {
    if (state !== Game.State.START || !this.isReviveDue) return;
    this.isReviveDue = false;
    // The fight is only just setting itself going.
    this.scheduleOnce(() => this.onOpenReliveView());
  }
}
