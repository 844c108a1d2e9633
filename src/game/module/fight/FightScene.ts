import { component, director, field, Node } from '#engine';
import { holdFight, releaseFight } from '#game/framework/fightHold';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { OrganismBase } from './entity/OrganismBase';
import { Game } from './Game';
import type { FightWorld } from './world/FightWorld';

/** Seconds until a fight has fetched what it begins with, first cards included. */
const UNDER_WAY = 8;

/** A longer frame, as after a switch to another app, counts as a normal one. */
const LONGEST_FRAME = 0.3;

/** Base of the scenes of all modes: holds the mode's world while it is shown, and gives it its frames. */
@component('FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class FightScene<Param = unknown> extends MVC.BaseView<Param> {
  /** Holds the layers of the fight. */
  @field(Node) gameNode!: Node;
  /** For what a scene shows beside them. */
  @field(Node) gameUiNode!: Node;
  game: FightWorld | null = null;
  /** The view that offers a fallen hero to come back, in modes that have one. */
  protected readonly revive: string = '';
  /** He died while the fight stood still: his offer waits until it goes on. */
  private isReviveDue = false;

  get role(): OrganismBase | null {
    return this.game?.mainRole ?? null;
  }

  /** What ends the fight or leads out of it. It is fetched meanwhile: at that moment the network may be away. */
  protected get exits(): string[] {
    return ['ui/setting/SettingView', ...(this.revive ? [this.revive] : [])];
  }

  /** The player watches a video, or can't go on yet: his HUD or his cards may still be on their way. */
  private get isWaiting(): boolean {
    return !!Manager.AD?.isVideoIng || UIManager.isHeldUp;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_AddSkill, this.addSkill, this);
    Notifier.changeListener(on, ListenID.Fight_AddBuff, this.addBuff, this);
    Notifier.changeListener(on, ListenID.Fight_OpenReliveView, this.onOpenReliveView, this);
    Notifier.changeListener(on, ListenID.Fight_OnGameState, this.onGameState, this);
  }

  /** Modes build their world here, once the last one has gone. */
  override setInfo(): void {
    this.endWorld();
    this.isReviveDue = false;
  }

  /** The field stands: what hid its arrival leaves. */
  override onShowFinish(): void {
    Notifier.send(ListenID.Game_EndLoadMap);
    this.scheduleOnce(this.fetchExits, UNDER_WAY);
  }

  override onHide(): void {
    this.endWorld();
  }

  override onClose(): void {
    this.unscheduleAllCallbacks();
    if (this.revive) UIManager.callOff(this.revive);
  }

  override update(dt: number): void {
    if (this.game && !this.isWaiting) this.onFrame(dt);
  }

  /** A frame of the fight: none comes while the player waits. */
  protected onFrame(dt: number): void {
    const seconds = dt > LONGEST_FRAME ? 1 / director.frameRate : dt;
    this.game!.onUpdate(seconds * this.game!.gameSpeed);
  }

  addSkill(id: number): void {
    this.role?.addSkill(id);
  }

  addBuff(id: number): void {
    this.role?.addBuff(id);
  }

  onOpenReliveView(): void {
    const { game, revive } = this;
    // A last shot that still flew changes nothing.
    if (!revive || !game || game.isOver) return;
    if (game.gameState === Game.State.PAUSE) {
      this.isReviveDue = true;
      return;
    }
    holdFight(this);
    game.cleanRewardView();
    const args = MVC.openArgs().setOpenCallback(() => releaseFight(this));
    UIManager.Open(revive, args.setMustCome());
  }

  private onGameState(state: Game.State): void {
    if (state !== Game.State.START || !this.isReviveDue) return;
    this.isReviveDue = false;
    // The fight is only just setting itself going.
    this.scheduleOnce(() => this.onOpenReliveView());
  }

  private fetchExits(): void {
    // What doesn't come now is asked for when it is needed.
    for (const path of this.exits) Manager.loader.hold(path).catch(() => {});
  }

  private endWorld(): void {
    this.game?.destroy();
    this.game = null;
  }
}
