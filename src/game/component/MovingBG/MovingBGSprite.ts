import { component, field, Sprite, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { MovingBGAssembler } from './MovingBGAssembler';

/** A ground that runs past for ever; it stands still with the fight, and for good when testers ask for it. */
@component('MovingBGSprite')
export class MovingBGSprite extends Sprite {
  private static isStopped = false;
  override assembler = new MovingBGAssembler();

  /** In picture sizes a second. */
  @field(Vec2)
  get moveSpeed(): Vec2 {
    return this.assembler.speed;
  }

  set moveSpeed(speed: Vec2) {
    this.assembler.speed.set(MovingBGSprite.isStopped ? Vec2.ZERO : speed);
  }

  /** Also after everything was stopped. */
  setMoveSpeed(speed: Vec2): void {
    this.assembler.speed.set(speed);
  }

  override onLoad(): void {
    super.onLoad();
    Notifier.addListener(ListenID.NO_BG_Moving, this.stop, this);
  }

  override onDestroy(): void {
    Notifier.removeListener(ListenID.NO_BG_Moving, this.stop, this);
    super.onDestroy();
  }

  override update(dt: number): void {
    const { x, y } = this.moveSpeed;
    if ((x === 0 && y === 0) || Game.mgr?.gameState === Game.State.PAUSE) return;
    this.assembler.advance(dt);
    this.changed();
  }

  private stop(): void {
    MovingBGSprite.isStopped = true;
    this.moveSpeed = new Vec2();
  }
}
