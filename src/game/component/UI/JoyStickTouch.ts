/*
 * Turns touches on the node into a direction of length 1 and broadcasts it through the `Notifier`.
 * The first touch moves the base under the finger, each move is measured from there, and the last
 * release, a pause or enabling the node centres the knob, hides the base and reports idle.
 * `onLoad` must find the base first, because all of these steps use it.
 */
import { Component, component, type GameTouchEvent, type Node, tween, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';

const MAX_KNOB_DISTANCE = 100;

/**
 * A joystick that appears under the player's first finger and sends the direction of the drag to the hero. The game
 * doesn't use it yet.
 */
@component('JoyStickTouch')
export class JoyStickTouch extends Component {
  private static current: JoyStickTouch;
  private base!: Node;
  private touchCount = 0;
  /**
   * Reused for each move and passed to the listeners itself, so one that stores it without copying
   * will see it change.
   */
  private readonly direction = new Vec2();

  static get instance(): JoyStickTouch {
    return JoyStickTouch.current;
  }

  override onLoad(): void {
    this.base = this.node.getChildByName('joyStickBg')!;
    JoyStickTouch.current = this;
    this.node.opacity = 60;
  }

  override onEnable(): void {
    this.changeListener(true);
    const { width, height } = GameUtil.getDesignSize;
    this.node.setContentSize(width, height);
    // A touch that was active when the joystick was disabled never reports its end, so start counting again.
    this.touchCount = 0;
    this.reset();
  }

  override onDisable(): void {
    this.changeListener(false);
  }

  changeListener(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this)
      .changeListener(on, 'touchmove', this.onTouchMove, this)
      .changeListener(on, 'touchend', this.onTouchEnd, this)
      .changeListener(on, 'touchcancel', this.onTouchEnd, this);
    Notifier.changeListener(on, ListenID.Fight_OnGameState, this.onGameState, this);
  }

  private onTouchStart(event: GameTouchEvent): void {
    if (this.touchCount === 0) {
      this.base.position = this.base.parent!.worldToLocal(event.location);
      tween(this.base).stopLast().to(0.1, { opacity: 255 }).start();
    }
    this.touchCount++;
  }

  private onTouchMove(event: GameTouchEvent): void {
    const offset = this.base.parent!.worldToLocal(event.location).subSelf(this.base.position);
    this.direction.set(offset).normalizeSelf();
    // Limits only the knob, not the direction. An offset of (300, 400) has length 500 and
    // direction (0.6, 0.8), so the knob stops at (60, 80).
    if (offset.length() > MAX_KNOB_DISTANCE) offset.set(this.direction).mulSelf(MAX_KNOB_DISTANCE);
    this.base.children[0].position = offset;
    Notifier.send(ListenID.Fight_onRoleMove, this.direction);
  }

  private onTouchEnd(): void {
    // With two fingers down, the first release lowers the count to 1 and the joystick stays; the
    // second reaches 0 and resets it.
    this.touchCount = Math.max(0, this.touchCount - 1);
    if (this.touchCount === 0) this.reset();
  }

  private onGameState(state: Game.State): void {
    if (state === Game.State.PAUSE) this.reset();
  }

  private reset(): void {
    this.base.children[0].position = Vec2.ZERO;
    tween(this.base).stopLast().to(0.2, { opacity: 0 }).start();
    Notifier.send(ListenID.Fight_onRoleIdle);
  }
}
