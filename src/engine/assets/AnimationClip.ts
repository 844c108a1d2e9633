import { Asset } from './Asset';
import type { SpriteFrame } from './SpriteFrame';

export enum WrapMode {
  ONCE = 1,
  LOOP = 2,
}

/** A place that a node passes, and the curve that leads on from it. */
export interface PositionKey {
  value: readonly [x: number, y: number];
  /** Each point with the controls of the curve before and behind it: x, y, x, y, x, y. */
  motionPath?: readonly (readonly number[])[];
}

/** Pictures shown one after another. */
export class AnimationClip extends Asset {
  frames: SpriteFrame[] = [];
  /** Ways drawn for child nodes, by their paths. */
  ways: Record<string, PositionKey[]> = {};
  framesPerSecond = 30;
  speed = 1;
  wrapMode = WrapMode.ONCE;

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
