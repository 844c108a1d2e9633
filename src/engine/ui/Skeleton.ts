import { SkeletonData, type SpriteFrame } from '../assets';
import { Matrix } from '../core/matrix';
import { Node } from '../core/node';
import type { Painter } from '../core/painter';
import { setTempQuad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { type Animatable, animatedComponents } from './animatedComponents';
import {
  AnimationTrack,
  PlayingAnimation,
  type TrackEntry,
  type TrackListener,
} from './skeleton/AnimationTrack';
import { type CompiledRig, getCompiledRig } from './skeleton/CompiledRig';
import { Pose } from './skeleton/Pose';

const tempBoneTransform = new Matrix();
const tempSlotTransform = new Matrix();

/** Displays an animated skeleton, which consists of bones and images. */
@component('Skeleton')
export class Skeleton extends RenderComponent implements Animatable, TrackListener {
  /** Speed factor for the animations of all skeletons. */
  static globalTimeScale = 1;

  @field(String) defaultAnimation = '';
  @field(String) defaultSkin = '';
  @field(Boolean) loop = true;
  @field(Boolean) paused = false;
  @field(Number) timeScale = 1;
  /** Has no effect, because all images use premultiplied alpha. It only exists because some game code still sets it. */
  @field(Boolean) premultipliedAlpha = false;

  private data: SkeletonData | null = null;
  private rig: CompiledRig | null = null;
  private pose: Pose | null = null;
  private skin: readonly (SpriteFrame | null)[] = [];
  private animationTracks: (AnimationTrack | undefined)[] = [];
  private isPoseStale = true;
  private slotOpacities: (SlotOpacity | undefined)[] = [];
  private attachedNodes: { bone: number; node: Node }[] = [];
  private completionListener: ((entry: TrackEntry) => void) | null = null;
  private eventListener: ((entry: TrackEntry, event: string) => void) | null = null;

  /**
   * The skeleton to display. Assigning it also sets the size and the anchor point of the node. The anchor point is
   * between the skeleton's feet, or in its centre if it has no feet.
   */
  @field(SkeletonData)
  get skeletonData(): SkeletonData | null {
    return this.data;
  }

  set skeletonData(data: SkeletonData | null) {
    if (data === this.data) return;
    this.data = data ?? null;
    this.rig = data ? getCompiledRig(data) : null;
    this.pose = this.rig && new Pose(this.rig);
    if (data) {
      this.node.setContentSize(data.size);
      this.node.setAnchorPoint(0.5, data.rig.hasCenteredOrigin ? 0.5 : 0);
    }
    this.restoreDefaults();
  }

  /** The names of all animations, in the order of the skeleton file. */
  get animationNames(): string[] {
    return this.data?.animations ?? [];
  }

  /**
   * The name of the animation on track 0, or '' if there is none. Assigning a name plays that animation, which repeats
   * if `loop` is true.
   */
  get animation(): string {
    return this.animationTracks[0]?.current?.animation ?? '';
  }

  set animation(name: string) {
    if (name) this.setAnimation(0, name, this.loop);
    else this.clearTrack(0);
  }

  override onLoad(): void {
    super.onLoad();
    this.setSkin(this.defaultSkin);
    if (!this.animationTracks[0]?.current) this.playDefaultAnimation();
  }

  override onEnable(): void {
    super.onEnable();
    animatedComponents.add(this);
  }

  override onDisable(): void {
    super.onDisable();
    animatedComponents.remove(this);
  }

  /** Plays an animation immediately. Returns null and changes nothing if the name is unknown. */
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    const entry = this.createPlayingAnimation(name, loop);
    if (entry) {
      if (this.animationTracks[track]?.current) this.getPose()?.startTransition();
      this.getOrCreateTrack(track).play(entry);
      this.invalidatePose();
    }
    return entry;
  }

  /**
   * Plays an animation after those that are already playing or queued, but not before `delay` seconds have passed.
   * Returns null if the name is unknown.
   */
  queueAnimation(track: number, name: string, loop: boolean, delay = 0): TrackEntry | null {
    const entry = this.createPlayingAnimation(name, loop, delay);
    if (entry) this.getOrCreateTrack(track).queue(entry);
    return entry;
  }

  /** Plays the animations one after another. Only the last animation can loop. */
  playQueue(names: string[], loopLast = true): void {
    names.forEach((name, index) => {
      if (index === 0) this.setAnimation(0, name, false);
      else this.queueAnimation(0, name, loopLast && index === names.length - 1);
    });
  }

  clearTracks(): void {
    for (const track of this.animationTracks) track?.clear();
    this.invalidatePose();
  }

  clearTrack(track: number): void {
    this.animationTracks[track]?.clear();
    this.invalidatePose();
  }

  /**
   * Selects a skin, which replaces images of the skeleton. '' restores the original images, and an unknown name has no
   * effect.
   */
  setSkin(name: string): void {
    const skin = this.rig?.imagesBySkin.get(name);
    if (!skin) return;
    this.skin = skin;
    this.invalidatePose();
  }

  /**
   * Returns a slot of the skeleton, or null if there is no slot with this name. Its `alpha` is multiplied by the
   * opacity from the animation.
   */
  findSlot(name: string): { alpha: number } | null {
    const slot = this.rig?.slotNames.indexOf(name) ?? -1;
    if (slot < 0) return null;
    this.slotOpacities[slot] ??= new SlotOpacity();
    return this.slotOpacities[slot];
  }

  setCompletionListener(listener: ((entry: TrackEntry) => void) | null): void {
    this.completionListener = listener;
  }

  setEventListener(listener: ((entry: TrackEntry, event: string) => void) | null): void {
    this.eventListener = listener;
  }

  setPause(on: boolean): void {
    this.paused = on;
  }

  hasAnimation(name: string): boolean {
    return this.animationNames.includes(name);
  }

  /**
   * Prepares the component for reuse with a different skeleton, or with none. This removes all attached nodes. If there
   * is a new skeleton, it isn't paused.
   */
  reset(data: SkeletonData | null): this {
    this.destroyAttachedNodes();
    if (data === this.data) this.restoreDefaults();
    else this.skeletonData = data;
    if (data) this.paused = false;
    return this;
  }

  /** Creates a child node that moves with a bone. */
  createNodeOnBone(bone: string): Node {
    const node = new Node(bone);
    node.parent = this.node;
    this.attachedNodes.push({ bone: this.rig?.boneNames.indexOf(bone) ?? -1, node });
    this.updateAttachedNodes();
    return node;
  }

  destroyAttachedNodes(): void {
    for (const { node } of this.attachedNodes) node.destroy();
    this.attachedNodes = [];
  }

  advance(dt: number): void {
    if (this.paused) return;
    const seconds = dt * this.timeScale * Skeleton.globalTimeScale;
    const { animationTracks } = this;
    let hasMoved = this.pose?.advanceTransition(seconds) ?? false;
    for (let i = 0; i < animationTracks.length; i++) {
      const track = animationTracks[i];
      if (!track) continue;
      const entry = track.current;
      hasMoved = track.advance(seconds) || hasMoved;
      if (entry && track.current && track.current !== entry) this.pose?.startTransition();
    }
    if (!hasMoved) return;
    this.invalidatePose();
    if (this.attachedNodes.length > 0) this.updateAttachedNodes();
  }

  onAnimationComplete(entry: TrackEntry): void {
    this.completionListener?.(entry);
  }

  onAnimationEvent(entry: TrackEntry, event: string): void {
    this.eventListener?.(entry, event);
  }

  override draw(painter: Painter, matrix: Matrix, alpha: number): void {
    const { rig, node, slotOpacities, packedColorEffects } = this;
    const pose = this.getPose();
    if (!rig || !pose) return;
    for (let slot = 0; slot < rig.slotNames.length; slot++) {
      const frame = pose.slotImages[slot];
      const bone = rig.slotBoneIndices[slot];
      const slotAlpha = pose.slotAlphas[slot] * (slotOpacities[slot]?.alpha ?? 1);
      if (!frame || bone < 0 || slotAlpha <= 0) continue;
      pose.getBoneTransform(bone, tempBoneTransform).multiply(rig.slotTransforms[slot], tempSlotTransform);
      matrix.multiply(tempSlotTransform, tempSlotTransform);
      const { texture, u0, v0, u1, v1, contentArea, size } = frame;
      const left = contentArea.x - size.width / 2;
      const bottom = contentArea.y - size.height / 2;
      const quad = setTempQuad(
        left,
        bottom,
        left + contentArea.width,
        bottom + contentArea.height,
        u0,
        v0,
        u1,
        v1,
      );
      painter.drawQuad(
        texture,
        tempSlotTransform,
        quad,
        node.getTintWithAlpha(alpha * slotAlpha),
        packedColorEffects,
      );
    }
  }

  private invalidatePose(): void {
    this.isPoseStale = true;
    screenChangeCounter.count++;
  }

  /** Stops all animations and restores the default skin, animation and opacity. */
  private restoreDefaults(): void {
    this.clearTracks();
    this.slotOpacities = [];
    this.setSkin(this.defaultSkin);
    this.playDefaultAnimation();
  }

  private playDefaultAnimation(): void {
    if (this.defaultAnimation) this.setAnimation(0, this.defaultAnimation, this.loop);
  }

  private createPlayingAnimation(name: string, loop: boolean, delay = 0): PlayingAnimation | null {
    const animationData = this.rig?.animations.get(name);
    return animationData ? new PlayingAnimation(animationData, loop, delay) : null;
  }

  private getOrCreateTrack(index: number): AnimationTrack {
    this.animationTracks[index] ??= new AnimationTrack(this);
    return this.animationTracks[index];
  }

  /** Returns the current pose, which is only calculated when it is needed. */
  private getPose(): Pose | null {
    const { pose, animationTracks } = this;
    if (!pose || !this.isPoseStale) return pose;
    this.isPoseStale = false;
    pose.reset(this.skin);
    for (let i = 0; i < animationTracks.length; i++) {
      const entry = animationTracks[i]?.current;
      if (entry) pose.applyAnimation(entry.animationData, entry.time, entry.weight);
    }
    pose.calculateTransforms();
    return pose;
  }

  private updateAttachedNodes(): void {
    const pose = this.getPose();
    if (!pose) return;
    for (const { bone, node } of this.attachedNodes) {
      if (bone < 0) continue;
      const transform = pose.getBoneTransform(bone, tempBoneTransform);
      node.setPosition(transform.tx, transform.ty);
      node.angle = (Math.atan2(transform.b, transform.a) * 180) / Math.PI;
    }
  }
}

class SlotOpacity {
  private visible = 1;

  get alpha(): number {
    return this.visible;
  }

  set alpha(alpha: number) {
    this.visible = alpha;
    screenChangeCounter.count++;
  }
}
