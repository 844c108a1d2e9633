import { AnimationClip } from '../assets';
import { Component } from '../core/component';
import { component, field } from '../core/registry';
import { type Animatable, animatedComponents } from './animatedComponents';
import { Sprite } from './Sprite';

export enum WrapMode {
  ONCE = 1,
  LOOP = 2,
}

/**
 * Plays frame animations in the sprite on the same node. When a clip ends, the node emits "finished" with the clip's
 * name.
 */
@component('Animation')
export class Animation extends Component implements Animatable {
  @field(AnimationClip) defaultClip: AnimationClip | null = null;
  @field([AnimationClip]) clips: AnimationClip[] = [];
  @field(Boolean) playOnLoad = false;
  @field(WrapMode) wrapMode = WrapMode.ONCE;
  @field(Number) speed = 1;

  private clip: AnimationClip | null = null;
  private time = 0;
  private isPaused = false;

  get isPlaying(): boolean {
    return this.clip !== null && !this.isPaused;
  }

  override onEnable(): void {
    animatedComponents.add(this);
  }

  override start(): void {
    if (this.playOnLoad && !this.clip) this.play();
  }

  override onDisable(): void {
    animatedComponents.remove(this);
  }

  addClip(clip: AnimationClip, name = clip.name): void {
    clip.name = name;
    this.removeClip(name);
    this.clips.push(clip);
  }

  removeClip(name: string): void {
    this.clips = this.clips.filter((clip) => clip.name !== name);
  }

  /**
   * Plays a clip from the beginning, or the default clip if no name is given. Returns false and changes nothing if the
   * clip doesn't exist.
   */
  play(name?: string): boolean {
    const clip = name === undefined ? this.defaultClip : this.find(name);
    if (!clip) return false;
    this.clip = clip;
    this.time = 0;
    this.isPaused = false;
    this.show(clip);
    return true;
  }

  stop(): void {
    this.clip = null;
  }

  pause(): void {
    this.isPaused = true;
  }

  resume(): void {
    this.isPaused = false;
  }

  advance(dt: number): void {
    const { clip } = this;
    if (!clip || this.isPaused) return;
    this.time += dt * this.speed;
    const isOver = this.time >= clip.duration;
    const loops = this.wrapMode === WrapMode.LOOP;
    if (isOver && loops) this.time %= clip.duration || 1;
    this.show(clip);
    if (!isOver || loops) return;
    this.clip = null;
    this.node.emit('finished', clip.name);
  }

  private find(name: string): AnimationClip | null {
    const clip = this.clips.find((one) => one.name === name);
    return clip ?? (this.defaultClip?.name === name ? this.defaultClip : null);
  }

  private show(clip: AnimationClip): void {
    const sprite = this.getComponent(Sprite);
    const index = Math.min(clip.frames.length - 1, Math.floor(this.time * clip.framesPerSecond));
    if (sprite && index >= 0) sprite.spriteFrame = clip.frames[index];
  }
}
