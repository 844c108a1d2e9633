import { Asset } from './Asset';
import type { SpriteFrame } from './SpriteFrame';

export enum WrapMode {
  ONCE = 1,
  LOOP = 2,
}

/** Pictures shown one after another. */
export class AnimationClip extends Asset {
  frames: SpriteFrame[] = [];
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
