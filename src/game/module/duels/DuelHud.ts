import { component, field, ProgressBar, Sprite, type TouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import type { DuelMonster } from './DuelMonster';
import type { DuelWorld } from './DuelWorld';

interface Duel extends DuelWorld {
  readonly monster: DuelMonster | null;
}

/** Base of the HUDs of duels by turns: shows both lives, and lets the finger aim and shoot in the player's turn. */
@component('DuelHud')
@MVC.uilayer(MVC.eUILayer.Main)
export abstract class DuelHud extends LevelHud {
  @field(ProgressBar) roleBar!: ProgressBar;
  @field(ProgressBar) enemyBar!: ProgressBar;
  /** Each of them wherever he is shown. */
  @field([Sprite]) roleIcon: Sprite[] = [];
  @field([Sprite]) enemyIcon: Sprite[] = [];
  /** The finger on the screen has come, or moved, in the player's turn: one that rests there from before shoots nothing. */
  private isAiming = false;

  override get game(): Duel | null {
    return super.game as Duel | null;
  }

  protected abstract get isMyTurn(): boolean;
  abstract override onFight_GameRoundType(status: number): void;
  protected abstract aim(touch: TouchEvent): void;
  protected abstract shoot(): void;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_GameRoundType, this.onFight_GameRoundType, this);
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  /** Both stand: here are their faces. */
  override onGame_LoadFinish(): void {
    const { mainRole, monster } = this.game!;
    const icons = [
      [mainRole!.myData!.icon, this.roleIcon],
      [monster!.monCfg.icon, this.enemyIcon],
    ] as const;
    for (const [icon, sprites] of icons) {
      for (const sprite of sprites) if (icon) void Manager.loader.loadSpriteToSprit(icon, sprite, this.node);
    }
  }

  /** In each frame of the fight. */
  override onUpdate(): void {
    this.updateProgress();
  }

  updateProgress(): void {
    const { mainRole, monster } = this.game!;
    this.roleBar.progress = Math.max(0, mainRole!.curHpProgress);
    this.enemyBar.progress = Math.max(0, monster!.curHpProgress);
  }

  onTouchStart(): void {
    this.isAiming = this.isMyTurn;
  }

  override onTouchMove(touch: TouchEvent): void {
    if (!this.isMyTurn) return;
    this.isAiming = true;
    this.aim(touch);
  }

  onTouchEnd(): void {
    if (this.isAiming && this.isMyTurn) this.shoot();
  }
}
