import { SkeletonData, type SpriteFrame } from '../assets';
import { Affine } from '../core/affine';
import { Node } from '../core/node';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { quad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { type Animated, animating } from './animating';
import { Pose } from './skeleton/Pose';
import { type Rig, rigOf } from './skeleton/Rig';
import { Entry, Track, type TrackEntry, type TrackListener } from './skeleton/Track';

const bonePlace = new Affine();
const slotPlace = new Affine();

/** A figure of bones and pictures that plays its animations. */
@component('Skeleton')
export class Skeleton extends RenderComponent implements Animated, TrackListener {
  /** Speed of all skeletons together. */
  static globalTimeScale = 1;

  @field(String) defaultAnimation = '';
  @field(String) defaultSkin = '';
  @field(Boolean) loop = true;
  @field(Boolean) paused = false;
  @field(Number) timeScale = 1;
  /** Pictures are always taken as they were packed; prefabs may still say it. */
  @field(Boolean) premultipliedAlpha = false;

  private data: SkeletonData | null = null;
  private rig: Rig | null = null;
  private pose: Pose | null = null;
  private skin: readonly (SpriteFrame | null)[] = [];
  private tracks: (Track | undefined)[] = [];
  private isPoseStale = true;
  private slots: (SlotLook | undefined)[] = [];
  private attached: { bone: number; node: Node }[] = [];
  private completeListener: ((entry: TrackEntry) => void) | null = null;
  private eventListener: ((entry: TrackEntry, event: string) => void) | null = null;

  /** A new figure gives the node its size, with the origin between the feet, or in the middle of what has none. */
  @field(SkeletonData)
  get skeletonData(): SkeletonData | null {
    return this.data;
  }

  set skeletonData(data: SkeletonData | null) {
    if (data === this.data) return;
    this.data = data ?? null;
    this.rig = data ? rigOf(data) : null;
    this.pose = this.rig && new Pose(this.rig);
    if (data) {
      this.node.setContentSize(data.size);
      this.node.setAnchorPoint(0.5, data.rig.centred ? 0.5 : 0);
    }
    this.startOver();
  }

  /** Names in the order of the data. */
  get animationNames(): string[] {
    return this.data?.animations ?? [];
  }

  /** What plays on track 0; '' = nothing. Setting it starts it, looping as `loop` says. */
  get animation(): string {
    return this.tracks[0]?.current?.animation ?? '';
  }

  set animation(name: string) {
    if (name) this.setAnimation(0, name, this.loop);
    else this.clearTrack(0);
  }

  override onLoad(): void {
    super.onLoad();
    this.setSkin(this.defaultSkin);
    if (!this.tracks[0]?.current) this.playDefault();
  }

  override onEnable(): void {
    super.onEnable();
    animating.add(this);
  }

  override onDisable(): void {
    super.onDisable();
    animating.remove(this);
  }

  /** Starts at once. An unknown name changes nothing and gives null, here and in `addAnimation`. */
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    const entry = this.entry(name, loop);
    if (entry) {
      if (this.tracks[track]?.current) this.settledPose()?.leave();
      this.track(track).play(entry);
      this.changed();
    }
    return entry;
  }

  /** Follows at the end of what plays, `delay` seconds from now at the earliest. */
  addAnimation(track: number, name: string, loop: boolean, delay = 0): TrackEntry | null {
    const entry = this.entry(name, loop, delay);
    if (entry) this.track(track).queue(entry);
    return entry;
  }

  /** The first name plays once, the others follow; only the last one loops. */
  playQueue(names: string[], loopLast = true): void {
    names.forEach((name, index) => {
      if (index === 0) this.setAnimation(0, name, false);
      else this.addAnimation(0, name, loopLast && index === names.length - 1);
    });
  }

  clearTracks(): void {
    for (const track of this.tracks) track?.clear();
    this.changed();
  }

  clearTrack(track: number): void {
    this.tracks[track]?.clear();
    this.changed();
  }

  /** An unknown name changes nothing; '' = as designed. */
  setSkin(name: string): void {
    const skin = this.rig?.skins.get(name);
    if (!skin) return;
    this.skin = skin;
    this.changed();
  }

  /** What code may change about a slot while animations go on; null when there is none of that name. */
  findSlot(name: string): { alpha: number } | null {
    const slot = this.rig?.slotNames.indexOf(name) ?? -1;
    if (slot < 0) return null;
    this.slots[slot] ??= new SlotLook();
    return this.slots[slot];
  }

  setCompleteListener(listener: ((entry: TrackEntry) => void) | null): void {
    this.completeListener = listener;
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

  /** For a figure that is used again: new data (or none), nothing on its bones, not paused. */
  reset(data: SkeletonData | null): this {
    this.destroyAttachedNodes();
    if (data === this.data) this.startOver();
    else this.skeletonData = data;
    if (data) this.paused = false;
    return this;
  }

  /** A child that moves with a bone. */
  attachNode(bone: string): Node {
    const node = new Node(bone);
    node.parent = this.node;
    this.attached.push({ bone: this.rig?.boneNames.indexOf(bone) ?? -1, node });
    this.moveAttached();
    return node;
  }

  destroyAttachedNodes(): void {
    for (const { node } of this.attached) node.destroy();
    this.attached = [];
  }

  advance(dt: number): void {
    if (this.paused) return;
    const seconds = dt * this.timeScale * Skeleton.globalTimeScale;
    const { tracks } = this;
    let hasMoved = this.pose?.advance(seconds) ?? false;
    for (let i = 0; i < tracks.length; i++) {
      const track = tracks[i];
      if (!track) continue;
      const entry = track.current;
      hasMoved = track.advance(seconds) || hasMoved;
      if (entry && track.current && track.current !== entry) this.pose?.leave();
    }
    if (!hasMoved) return;
    this.changed();
    if (this.attached.length > 0) this.moveAttached();
  }

  onComplete(entry: TrackEntry): void {
    this.completeListener?.(entry);
  }

  onEvent(entry: TrackEntry, event: string): void {
    this.eventListener?.(entry, event);
  }

  override draw(painter: Painter, matrix: Affine, alpha: number): void {
    const { rig, node, slots, effects } = this;
    const pose = this.settledPose();
    if (!rig || !pose) return;
    for (let slot = 0; slot < rig.slotNames.length; slot++) {
      const frame = pose.pictures[slot];
      const bone = rig.slotBones[slot];
      const slotAlpha = pose.alphas[slot] * (slots[slot]?.alpha ?? 1);
      if (!frame || bone < 0 || slotAlpha <= 0) continue;
      pose.bone(bone, bonePlace).multiply(rig.slotPlaces[slot], slotPlace);
      matrix.multiply(slotPlace, slotPlace);
      const { texture, u0, v0, u1, v1, trim, size } = frame;
      const left = trim.x - size.width / 2;
      const bottom = trim.y - size.height / 2;
      const place = quad(left, bottom, left + trim.width, bottom + trim.height, u0, v0, u1, v1);
      painter.rect(texture, slotPlace, place, node.tint(alpha * slotAlpha), effects);
    }
  }

  private changed(): void {
    this.isPoseStale = true;
    picture.version++;
  }

  /** As the figure was designed. */
  private startOver(): void {
    this.clearTracks();
    this.slots = [];
    this.setSkin(this.defaultSkin);
    this.playDefault();
  }

  private playDefault(): void {
    if (this.defaultAnimation) this.setAnimation(0, this.defaultAnimation, this.loop);
  }

  private entry(name: string, loop: boolean, delay = 0): Entry | null {
    const motion = this.rig?.motions.get(name);
    return motion ? new Entry(motion, loop, delay) : null;
  }

  private track(index: number): Track {
    this.tracks[index] ??= new Track(this);
    return this.tracks[index];
  }

  /** Poses are worked out only for those who look. */
  private settledPose(): Pose | null {
    const { pose, tracks } = this;
    if (!pose || !this.isPoseStale) return pose;
    this.isPoseStale = false;
    pose.rest(this.skin);
    for (let i = 0; i < tracks.length; i++) {
      const entry = tracks[i]?.current;
      if (entry) pose.add(entry.motion, entry.time, entry.alpha);
    }
    pose.settle();
    return pose;
  }

  private moveAttached(): void {
    const pose = this.settledPose();
    if (!pose) return;
    for (const { bone, node } of this.attached) {
      if (bone < 0) continue;
      const place = pose.bone(bone, bonePlace);
      node.setPosition(place.tx, place.ty);
      node.angle = (Math.atan2(place.b, place.a) * 180) / Math.PI;
    }
  }
}

class SlotLook {
  private visible = 1;

  get alpha(): number {
    return this.visible;
  }

  set alpha(alpha: number) {
    this.visible = alpha;
    picture.version++;
  }
}
