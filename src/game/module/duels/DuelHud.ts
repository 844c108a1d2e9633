import { component, field, type GameTouchEvent, ProgressBar, Sprite, Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import type { DuelMonster } from './DuelMonster';
import type { DuelWorld } from './DuelWorld';

/** How far a finger has to move to aim, in design pixels. With less movement, it only taps, because fingers slip. */
const MIN_DRAG_DISTANCE = 30;

interface DuelWithMonster extends DuelWorld {
  readonly monster: DuelMonster | null;
}

/**
 * Base class of the HUDs for turn-based duels. It displays the hit points of both fighters, and lets the player aim and
 * shoot during the player's turn.
 */
@component('DuelHud')
@MVC.uilayer(MVC.eUILayer.Main)
export abstract class DuelHud extends LevelHud {
  @field(ProgressBar) roleBar!: ProgressBar;
  @field(ProgressBar) enemyBar!: ProgressBar;
  /** All sprites that display the hero's portrait. */
  @field([Sprite]) roleIcon: Sprite[] = [];
  /** All sprites that display the opponent's portrait. */
  @field([Sprite]) enemyIcon: Sprite[] = [];
  /** Whether lifting the finger shoots. A tap repeats the last shot. */
  private canShoot = false;
  /** Whether the finger aims when it moves. */
  protected isAiming = false;
  /** Where the finger touched the screen, or where it was when the player's turn began. */
  private readonly dragStart = new Vec2();

  override get game(): DuelWithMonster | null {
    return super.game as DuelWithMonster | null;
  }

  protected abstract get isPlayerTurn(): boolean;
  abstract override onFight_GameRoundType(status: number): void;
  protected abstract aim(touch: GameTouchEvent): void;
  protected abstract shoot(): void;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_GameRoundType, this.onFight_GameRoundType, this);
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  /** Called when both fighters have been created, so that their portraits can be displayed. */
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

  /** Called every frame during the fight. */
  override onUpdate(): void {
    this.updateProgress();
  }

  updateProgress(): void {
    const { mainRole, monster } = this.game!;
    this.roleBar.progress = Math.max(0, mainRole!.curHpProgress);
    this.enemyBar.progress = Math.max(0, monster!.curHpProgress);
  }

  onTouchStart({ isTap, location }: GameTouchEvent): void {
    this.canShoot = this.isPlayerTurn && isTap;
    this.isAiming = false;
    this.dragStart.set(location);
  }

  override onTouchMove(touch: GameTouchEvent): void {
    const { location } = touch;
    if (!this.isPlayerTurn) {
      this.dragStart.set(location);
      return;
    }
    this.isAiming ||= this.dragStart.distance(location) >= MIN_DRAG_DISTANCE;
    if (!this.isAiming) return;
    this.canShoot = true;
    this.aim(touch);
  }

  onTouchEnd(): void {
    if (this.canShoot && this.isPlayerTurn) this.shoot();
  }
}
