import { Animation, Component, component, field, Tween, tween, WrapMode } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

const IDLE_CLIP_NAME = 'idle';

/**
 * Plays a sequence of numbered images. The animation pauses with the fight and only works during a fight. No prefab
 * uses this component.
 */
@component('AutoAnimationClip')
export class AutoAnimationClip extends Component {
  /** Path of the images, without the number at its end. */
  @field(String) clipImgName = 'img/fight/effect/';
  /** First and last image number, separated by a hyphen. */
  @field(String) clipImgRef = '1-10';
  /** Images per second. */
  @field(Number) frame_time = 30;
  @field(WrapMode) wrapMode = WrapMode.ONCE;
  /** Duration of the fade-out at the end of the animation, in seconds. */
  @field(Number) exitAmTime = 0.1;
  private animation: Animation | null = null;

  override onLoad(): void {
    this.animation = this.node.getORaddComponent(Animation);
    this.animation.wrapMode = this.wrapMode;
    if (this.wrapMode !== WrapMode.LOOP) this.node.on('finished', this.fadeOut, this);
    void this.load(this.animation);
  }

  override onEnable(): void {
    this.node.opacity = 255;
    this.animation?.play(IDLE_CLIP_NAME);
    Notifier.addListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override onDisable(): void {
    Tween.stopTweensOf(this.node);
    this.animation?.stop();
    Notifier.removeListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  /** Loads the images. Nodes with the same images share one clip. */
  private async load(animation: Animation): Promise<void> {
    const { clipImgName, clipImgRef, frame_time } = this;
    const [first, last] = clipImgRef.split('-').map(Number);
    const clip = await Game.mgr?.getAmClip({
      assetName: `${clipImgName}${clipImgRef} ${frame_time}`,
      amName: IDLE_CLIP_NAME,
      path: Array.from({ length: last - first + 1 }, (_, index) => `${clipImgName}${first + index}`),
      frame_time: frame_time || undefined,
    });
    if (!clip || !animation.isValid) return;
    animation.addClip(clip);
    if (this.enabledInHierarchy) animation.play(IDLE_CLIP_NAME);
  }

  /** Fades the node out, but doesn't remove it. That is up to the owner of the node. */
  private fadeOut(): void {
    tween(this.node).to(this.exitAmTime, { opacity: 1 }).start();
  }

  private onGameState(state: Game.State): void {
    if (state === Game.State.PAUSE) this.animation?.pause();
    else this.animation?.resume();
  }
}
