import { component, field, Node, type TouchEvent, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { FightUIView } from '#game/module/fight/FightUIView';
import { hideHand, showHand } from '#game/module/fight/ui/steeringHand';
import type { LevelWorld } from './LevelWorld';

/** Seconds to read what wins. */
const READING = 4;

/** Base of the small modes' HUDs: the whole screen steers. */
@component('LevelHud')
@MVC.uilayer(MVC.eUILayer.Main)
export class LevelHud extends FightUIView {
  override UItype = GameSeting.TweenType.Not;
  protected override _viewBgm = SoundDefine.bgm_battle;
  /** What wins: every level begins with it, or with how to steer. */
  @field(Node) goal: Node | null = null;
  /** How to steer, told in the mode's first level, and the hand that shows it. */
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
    this.sayGoal();
  }

  override setInfo(): void {
    this.teach(this.isFirstLevel);
  }

  /** One line at a time: how to steer until the player does it, then what wins. */
  protected teach(isOn: boolean): void {
    const { goal, hint, finger } = this;
    if (!hint || !finger || isOn === hint.active) return;
    hint.active = isOn;
    if (isOn) {
      showHand(finger);
      if (goal) goal.active = false;
    } else {
      hideHand(finger);
      this.sayGoal();
    }
  }

  /** Something else has to be seen now. */
  protected hush(): void {
    this.teach(false);
    if (this.goal) this.goal.active = false;
  }

  private sayGoal(): void {
    const { goal } = this;
    if (!goal) return;
    goal.setAttribute({ active: true, opacity: 255 });
    tween(goal).stopLast().delay(READING).to(0.4, { opacity: 0 }).start();
  }

  /** Its mode's first one, or one that the player may begin with. */
  protected get isFirstLevel(): boolean {
    const level = this.game?.miniGameCfg;
    return !!level && (level.tagShow === 1 || Cfg.MiniGameLv.find({ type: level.type }) === level);
  }

  /** For HUDs that show who has come, and how the rounds go. */
  onGame_LoadFinish(): void {}
  onFight_GameRoundType(_status: number): void {}

  override onShowFinish(): void {
    this.offTouch();
  }

  onTouchMove({ delta }: TouchEvent): void {
    this.teach(false);
    this.game?.drag(delta.x);
  }
}
