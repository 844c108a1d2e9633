import { Asset } from './Asset';
import type { SpriteFrame } from './SpriteFrame';

/** A place that a node passes, and the curve that leads on from it. */
export interface PositionKey {
  value: readonly [x: number, y: number];
  /** Each point with the controls of the curve before and behind it: x, y, x, y, x, y. */
  motionPath?: readonly (readonly number[])[];
}

/** Pictures shown one after another, how often and how fast is up to who plays them. */
export class AnimationClip extends Asset {
  frames: SpriteFrame[] = [];
  /** Ways drawn for child nodes, by their paths. */
  ways: Record<string, PositionKey[]> = {};
  framesPerSecond = 30;

  /** Seconds of one pass at speed 1. */
  get duration(): number {
    return this.frames.length / this.framesPerSecond;
  }

  static fromFrames(frames: SpriteFrame[], framesPerSecond: number): AnimationClip {
    const clip = new AnimationClip();
    clip.frames = frames;
    clip.framesPerSecond = framesPerSecond;
    return clip;
  }
}
