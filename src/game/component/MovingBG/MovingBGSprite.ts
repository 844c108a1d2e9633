import { component, field, Sprite, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { MovingBGAssembler } from './MovingBGAssembler';

/** An endlessly scrolling background. It pauses with the fight, and testers can stop it permanently. */
@component('MovingBGSprite')
export class MovingBGSprite extends Sprite {
  private static isScrollingDisabled = false;
  override assembler = new MovingBGAssembler();

  /** Distance per second, as a fraction of the image's size. */
  @field(Vec2)
  get moveSpeed(): Vec2 {
    return this.assembler.speed;
  }

  set moveSpeed(speed: Vec2) {
    this.assembler.speed.set(MovingBGSprite.isScrollingDisabled ? Vec2.ZERO : speed);
  }

  /** Sets the speed even if testers have stopped all backgrounds. Assigning `moveSpeed` has no effect in that case. */
  setMoveSpeed(speed: Vec2): void {
    this.assembler.speed.set(speed);
  }

  override onLoad(): void {
    super.onLoad();
    Notifier.addListener(ListenID.NO_BG_Moving, this.stopAllScrolling, this);
  }

  override onDestroy(): void {
    Notifier.removeListener(ListenID.NO_BG_Moving, this.stopAllScrolling, this);
    super.onDestroy();
  }

  override update(dt: number): void {
    const { x, y } = this.moveSpeed;
    if ((x === 0 && y === 0) || Game.mgr?.gameState === Game.State.PAUSE) return;
    this.assembler.scroll(dt);
    this.refresh();
  }

  private stopAllScrolling(): void {
    MovingBGSprite.isScrollingDisabled = true;
    this.moveSpeed = new Vec2();
  }
}
