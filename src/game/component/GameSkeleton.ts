import { component, field, instantiate, type Node, Skeleton, type SkeletonData, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

/** A skeleton that pauses with the fight and can play an entry, a loop and an exit animation. */
@component('GameSkeleton')
export class GameSkeleton extends Skeleton {
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Game;
  @field(Boolean) isPlayerOnLoad = false;
  @field(String) defaultAnim = '';
  /** Names of the entry, loop and exit animations, in this order. */
  @field([String]) AnimList: string[] = [];
  /** Path of the skeleton data if it was loaded at runtime. */
  path = '';
  /** Whether the skeleton pauses with the fight. Set in `onLoad`, so later changes of `type` have no effect. */
  private pausesWithFight = false;

  set(type: GameSeting.TweenType): this {
    this.type = type;
    return this;
  }

  override onLoad(): void {
    super.onLoad();
    this.pausesWithFight = this.type === GameSeting.TweenType.Game;
    if (this.pausesWithFight) Notifier.addListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override onEnable(): void {
    super.onEnable();
    this.syncPauseWithFight();
    if (!this.isPlayerOnLoad) return;
    if (this.AnimList.length > 0) this.playQueue(this.AnimList.slice(0, 2), this.AnimList.length > 1);
    else this.setAnimation(0, this.defaultAnim || this.defaultAnimation, this.loop);
    tween(this.node).to(0.1, { opacity: 255 }).start();
  }

  override onDisable(): void {
    const exitAnimation = this.AnimList[2];
    const layer = Game.mgr?.botEffectNode;
    if (exitAnimation && layer?.activeInHierarchy) {
      this.setAnimation(0, exitAnimation, false);
      this.playExitAnimationOnCopy(exitAnimation, layer);
    }
    super.onDisable();
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this.pausesWithFight) Notifier.removeListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override reset(data: SkeletonData | null): this {
    super.reset(data);
    this.syncPauseWithFight();
    return this;
  }

  /**
   * Pauses the skeleton if the fight is paused. This is needed when the skeleton is enabled or gets new data during a
   * pause.
   */
  private syncPauseWithFight(): void {
    if (this.pausesWithFight) this.setPause(Game.mgr?.gameState === Game.State.PAUSE);
  }

  onGameState(state: Game.State): void {
    this.setPause(state === Game.State.PAUSE);
  }

  /** Plays the exit animation on a copy of the node, because the node itself disappears immediately. */
  private playExitAnimationOnCopy(animation: string, layer: Node): void {
    const { node } = this;
    const parent = node.parent!;
    const copy = instantiate(node);
    copy.setAttribute({
      active: true,
      group: 'Game',
      parent: layer,
      position: node.uiWordPos,
      // Don't use `scale`, because characters that face the other way are only mirrored along x.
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
