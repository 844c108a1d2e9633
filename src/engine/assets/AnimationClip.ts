import { Asset } from './Asset';
import type { SpriteFrame } from './SpriteFrame';

/** A keyframe of a motion path. It consists of a position and the curve from there to the next keyframe. */
export interface PositionKeyframe {
  value: readonly [x: number, y: number];
  /** Points of the curve, each with its two Bézier control points: [x, y, inX, inY, outX, outY]. */
  motionPath?: readonly (readonly number[])[];
}

/** A frame-by-frame animation. The component that plays it sets the speed and the number of repetitions. */
export class AnimationClip extends Asset {
  frames: SpriteFrame[] = [];
  /** Motion paths of child nodes, by node path. */
  motionPaths: Record<string, PositionKeyframe[]> = {};
  framesPerSecond = 30;

  /** Length in seconds at normal speed. */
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
