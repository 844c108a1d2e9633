import { component, field, Node, type TouchEvent, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { FightUIView } from '#game/module/fight/FightUIView';
import { hideSteeringHand, showSteeringHand } from '#game/module/fight/ui/steeringHand';
import type { LevelWorld } from './LevelWorld';

const GOAL_DISPLAY_SECONDS = 4;

/**
 * Base class for the HUDs of the small modes, which are mini-games besides the chapters. The player can steer anywhere
 * on the screen.
 */
@component('LevelHud')
@MVC.uilayer(MVC.eUILayer.Main)
export class LevelHud extends FightUIView {
  override UItype = GameSeting.TweenType.Not;
  protected override _viewBgm = SoundDefine.bgm_battle;
  /** Text that explains how to win. Every level starts with this text or with the one about steering. */
  @field(Node) goal: Node | null = null;
  /** Text about steering, displayed in the mode's first level, and the hand that demonstrates it. */
  @field(Node) hint: Node | null = null;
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
    this.showSteeringHint(this.isFirstLevel);
  }

  /**
   * Shows or hides the text about steering. It stays until the player steers, and is then replaced by the goal, so that
   * only one text is visible at a time.
   */
  protected showSteeringHint(isOn: boolean): void {
    const { goal, hint, finger } = this;
    if (!hint || !finger || isOn === hint.active) return;
    hint.active = isOn;
    if (isOn) {
      showSteeringHand(finger);
      if (goal) goal.active = false;
    } else {
      hideSteeringHand(finger);
      this.showGoal();
    }
  }

  /** Hides both texts, because something else needs the player's attention. */
  protected hideTexts(): void {
    this.showSteeringHint(false);
    if (this.goal) this.goal.active = false;
  }

  private showGoal(): void {
    const { goal } = this;
    if (!goal) return;
    goal.setAttribute({ active: true, opacity: 255 });
    tween(goal).stopLast().delay(GOAL_DISPLAY_SECONDS).to(0.4, { opacity: 0 }).start();
  }

  /** Whether this is the first level of its mode, or one that the player may start with. */
  protected get isFirstLevel(): boolean {
    const level = this.game?.miniGameCfg;
    return !!level && (level.tagShow === 1 || Cfg.MiniGameLv.find({ type: level.type }) === level);
  }

  /** Hooks for HUDs that display the fighters and the progress of the rounds. */
  onGame_LoadFinish(): void {}
  onFight_GameRoundType(_status: number): void {}

  override onShowFinish(): void {
    this.offTouch();
  }

  onTouchMove({ delta }: TouchEvent): void {
    this.showSteeringHint(false);
    this.game?.dragHero(delta.x);
  }
}
