import { component, field, instantiate, type Node, Skeleton, type SkeletonData, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

/** A skeleton that stands still with the fight and plays an entry, a loop and an exit animation. */
@component('GameSkeleton')
export class GameSkeleton extends Skeleton {
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Game;
  @field(Boolean) isPlayerOnLoad = false;
  @field(String) defaultAnim = '';
  /** Entry, loop and exit animation. */
  @field([String]) AnimList: string[] = [];
  /** Where the data came from, when it was loaded at run time. */
  path = '';
  /** `type` may change later, but not whether the fight is heard. */
  private hearsFight = false;

  set(type: GameSeting.TweenType): this {
    this.type = type;
    return this;
  }

  override onLoad(): void {
    super.onLoad();
    this.hearsFight = this.type === GameSeting.TweenType.Game;
    if (this.hearsFight) Notifier.addListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override onEnable(): void {
    super.onEnable();
    this.followFight();
    if (!this.isPlayerOnLoad) return;
    if (this.AnimList.length > 0) this.playQueue(this.AnimList.slice(0, 2), this.AnimList.length > 1);
    else this.setAnimation(0, this.defaultAnim || this.defaultAnimation, this.loop);
    tween(this.node).to(0.1, { opacity: 255 }).start();
  }

  override onDisable(): void {
    const exit = this.AnimList[2];
    const layer = Game.mgr?.botEffectNode;
    if (exit && layer?.activeInHierarchy) {
      this.setAnimation(0, exit, false);
      this.leaveExitCopy(exit, layer);
    }
    super.onDisable();
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this.hearsFight) Notifier.removeListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override reset(data: SkeletonData | null): this {
    super.reset(data);
    this.followFight();
    return this;
  }

  /** It may come, or get its figure, while the fight stands still. */
  private followFight(): void {
    if (this.hearsFight) this.setPause(Game.mgr?.gameState === Game.State.PAUSE);
  }

  onGameState(state: Game.State): void {
    this.setPause(state === Game.State.PAUSE);
  }

  /** The figure itself is gone at once; a copy plays its end where it stood. */
  private leaveExitCopy(animation: string, layer: Node): void {
    const { node } = this;
    const parent = node.parent!;
    const copy = instantiate(node);
    copy.setAttribute({
      active: true,
      group: 'Game',
      parent: layer,
      position: node.uiWordPos,
      // Apart, since whoever looks the other way is mirrored along x only.
      scaleX: node.scaleX * parent.scaleX,
      scaleY: node.scaleY * parent.scaleY,
      angle: node.angle + parent.angle,
    });
    const skeleton = copy.getComponent(GameSkeleton)!;
    skeleton.isPlayerOnLoad = false;
    skeleton.AnimList = [];
    skeleton.setAnimation(0, animation, false);
    tween(copy).delay(0.2).to(0.3, { opacity: 0 }).destroySelf().start();
  }
}
