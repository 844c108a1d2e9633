import { component, field, type GameTouchEvent, Node, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { FightUIView } from '#game/module/fight/FightUIView';
import { hideSteeringHint, showSteeringHint } from '#game/module/fight/ui/steeringHint';
import type { LevelWorld } from './LevelWorld';

const GOAL_DISPLAY_SECONDS = 4;

/** Base class of mini-game HUDs. The player can steer by dragging anywhere on the screen. */
@component('LevelHud')
@MVC.uilayer(MVC.eUILayer.Main)
export class LevelHud extends FightUIView {
  override UItype = GameSeting.TweenType.Not;
  protected override _viewBgm = SoundDefine.bgm_battle;
  /** Text that explains how to win. Every level starts with this text or with `hint`. */
  @field(Node) goal: Node | null = null;
  /** Text that explains how to steer. It is displayed in the first level of a mode. */
  @field(Node) hint: Node | null = null;
  /** Hand that demonstrates how to steer. */
  @field(Node) finger: Node | null = null;

  override get game(): LevelWorld | null {
    return super.game as LevelWorld | null;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.changeToch(on);
  }

  changeToch(on: boolean): void {
    this.node.changeListener(on, 'touchmove', this.onTouchMove, this);
  }

  override onOpen(): void {
    super.onOpen();
    this.showGoal();
  }

  override setInfo(): void {
    this.setSteeringHintVisible(this.isFirstLevel);
  }

  /**
   * Shows or hides the text that explains how to steer. When the player starts to steer, the goal replaces this text,
   * so that only one text is visible at a time.
   */
  protected setSteeringHintVisible(isOn: boolean): void {
    const { goal, hint, finger } = this;
    if (!hint || !finger || isOn === hint.active) return;
    hint.active = isOn;
    if (isOn) {
      showSteeringHint(finger);
      if (goal) goal.active = false;
    } else {
      hideSteeringHint(finger);
      this.showGoal();
    }
  }

  /** Hides the goal and the steering hint, because something else needs the player's attention. */
  protected hideGoalAndHint(): void {
    this.setSteeringHintVisible(false);
    if (this.goal) this.goal.active = false;
  }

  private showGoal(): void {
    const { goal } = this;
    if (!goal) return;
    goal.setAttribute({ active: true, opacity: 255 });
    tween(goal).stopLast().delay(GOAL_DISPLAY_SECONDS).to(0.4, { opacity: 0 }).start();
  }

  /** Whether this is the first level of its mode, or a level that `MiniGameView` always lists. */
  protected get isFirstLevel(): boolean {
    const level = this.game?.miniGameCfg;
    return !!level && (level.tagShow === 1 || Cfg.MiniGameLv.find({ type: level.type }) === level);
  }

  /** Displays who is fighting. Only `DuelHud` and its subclasses use this. */
  onGame_LoadFinish(): void {}
  /** Displays the phase of the fight. Only `DuelHud` and its subclasses use this. */
  onFight_GameRoundType(_status: number): void {}

  override onShowFinish(): void {
    this.offTouch();
  }

  onTouchMove({ delta }: GameTouchEvent): void {
    this.setSteeringHintVisible(false);
    this.game?.handleDrag(delta.x);
  }
}
