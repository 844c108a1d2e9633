import { Animation, Component, component, field, Tween, tween, WrapMode } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

const CLIP = 'idle';

/** Plays numbered pictures, and stands still with the fight; only fights can show it. */
@component('AutoAnimationClip')
export class AutoAnimationClip extends Component {
  /** What the pictures' paths begin with. */
  @field(String) clipImgName = 'img/fight/effect/';
  /** The first and the last number, joined by "-". */
  @field(String) clipImgRef = '1-10';
  /** Pictures a second. */
  @field(Number) frame_time = 30;
  @field(WrapMode) wrapMode = WrapMode.ONCE;
  /** Seconds in which it fades when it has ended. */
  @field(Number) exitAmTime = 0.1;
  private animation: Animation | null = null;

  override onLoad(): void {
    this.animation = this.node.getORaddComponent(Animation);
    this.animation.wrapMode = this.wrapMode;
    if (this.wrapMode !== WrapMode.LOOP) this.node.on('finished', this.fade, this);
    void this.load(this.animation);
  }

  override onEnable(): void {
    this.node.opacity = 255;
    this.animation?.play(CLIP);
    Notifier.addListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  override onDisable(): void {
    Tween.stopAllByTarget(this.node);
    this.animation?.stop();
    Notifier.removeListener(ListenID.Fight_OnGameState, this.onGameState, this);
  }

  /** Who shows the same pictures shares the clip. */
  private async load(animation: Animation): Promise<void> {
    const { clipImgName, clipImgRef, frame_time } = this;
    const [first, last] = clipImgRef.split('-').map(Number);
    const clip = await Game.mgr?.getAmClip({
      assetName: `${clipImgName}${clipImgRef} ${frame_time}`,
      amName: CLIP,
      path: Array.from({ length: last - first + 1 }, (_, index) => `${clipImgName}${first + index}`),
      frame_time: frame_time || undefined,
    });
    if (!clip || !animation.isValid) return;
    animation.addClip(clip);
    if (this.enabledInHierarchy) animation.play(CLIP);
  }

  /** Not quite to nothing: what is gone for good is taken away by others. */
  private fade(): void {
    tween(this.node).to(this.exitAmTime, { opacity: 1 }).start();
  }

  private onGameState(state: Game.State): void {
    if (state === Game.State.PAUSE) this.animation?.pause();
    else this.animation?.resume();
  }
}
