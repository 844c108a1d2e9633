import type { SpriteFrame } from '../../assets';
import type { Matrix } from '../../core/matrix';
import {
  type CompiledAnimation,
  type CompiledRig,
  SCALE_X_PROPERTY_INDEX,
  VALUES_PER_BONE,
} from './CompiledRig';

const RADIANS_PER_DEGREE = Math.PI / 180;
/** Number of values in a bone's transform: a, b, c, d, tx, ty. */
const VALUES_PER_MATRIX = 6;
/** Duration of the transition between two animations in seconds. */
const ANIMATION_TRANSITION_SECONDS = 0.07;

/** The current transforms of a skeleton's bones, and the current content of its slots. */
export class Pose {
  readonly slotImages: (SpriteFrame | null)[];
  readonly slotAlphas: Float32Array;
  private readonly bonePropertyValues: Float32Array;
  /** For each bone, the transform from its own coordinates to those of the skeleton. */
  private readonly boneTransforms: Float32Array;
  /** The pose from which the current transition started. */
  private readonly previousPose: Float32Array;
  /** How much of `previousPose` is still visible, from 1 to 0. */
  private previousPoseWeight = 0;

  constructor(private readonly rig: CompiledRig) {
    this.bonePropertyValues = new Float32Array(rig.restPose);
    this.previousPose = new Float32Array(rig.restPose.length);
    this.boneTransforms = new Float32Array(rig.parentBoneIndices.length * VALUES_PER_MATRIX);
    this.slotAlphas = new Float32Array(rig.slotAlphas);
    this.slotImages = new Array(rig.slotNames.length).fill(null);
  }

  /** Resets the skeleton to the rest pose with the images of a skin. */
  reset(skin: readonly (SpriteFrame | null)[]): void {
    this.bonePropertyValues.set(this.rig.restPose);
    this.slotAlphas.set(this.rig.slotAlphas);
    for (let i = 0; i < skin.length; i++) this.slotImages[i] = skin[i];
  }

  /** Applies an animation to the current pose. `weight` is its strength, with 1 as the full effect. */
  applyAnimation(animation: CompiledAnimation, time: number, weight: number): void {
    const { bonePropertyValues, slotAlphas, slotImages } = this;
    for (let i = 0; i < animation.bonePropertyCurves.length; i++) {
      const { target, curve } = animation.bonePropertyCurves[i];
      const value = curve.getValueAt(time);
      if (target % VALUES_PER_BONE < SCALE_X_PROPERTY_INDEX) bonePropertyValues[target] += value * weight;
      else bonePropertyValues[target] *= 1 + (value - 1) * weight;
    }
    for (let i = 0; i < animation.alphaCurves.length; i++) {
      const { slot, curve } = animation.alphaCurves[i];
      slotAlphas[slot] += (curve.getValueAt(time) - slotAlphas[slot]) * weight;
    }
    for (let i = 0; i < animation.imageChanges.length; i++) {
      const { slot, times, frames } = animation.imageChanges[i];
      let key = -1;
      while (key + 1 < times.length && times[key + 1] <= time) key++;
      if (key >= 0) slotImages[slot] = frames[key];
    }
  }

  /** Starts the transition from the current pose to another animation. */
  startTransition(): void {
    this.previousPose.set(this.bonePropertyValues);
    this.previousPoseWeight = 1;
  }

  /** Advances the transition between two animations. Returns whether a transition was in progress. */
  advanceTransition(dt: number): boolean {
    const wasInTransition = this.previousPoseWeight > 0;
    this.previousPoseWeight = Math.max(0, this.previousPoseWeight - dt / ANIMATION_TRANSITION_SECONDS);
    return wasInTransition;
  }

  /** Calculates the transforms of all bones. Call this after applying all animations. */
  calculateTransforms(): void {
    const { bonePropertyValues, boneTransforms, previousPose, previousPoseWeight } = this;
    const { parentBoneIndices } = this.rig;
    if (previousPoseWeight > 0) {
      for (let i = 0; i < bonePropertyValues.length; i++)
        bonePropertyValues[i] += (previousPose[i] - bonePropertyValues[i]) * previousPoseWeight;
    }
    for (let bone = 0; bone < parentBoneIndices.length; bone++) {
      const from = bone * VALUES_PER_BONE;
      const at = bone * VALUES_PER_MATRIX;
      const x = bonePropertyValues[from];
      const y = bonePropertyValues[from + 1];
      const radians = bonePropertyValues[from + 2] * RADIANS_PER_DEGREE;
      const cos = Math.cos(radians);
      const sin = Math.sin(radians);
      const a = cos * bonePropertyValues[from + 3];
      const b = sin * bonePropertyValues[from + 3];
      const c = -sin * bonePropertyValues[from + 4];
      const d = cos * bonePropertyValues[from + 4];
      const parent = parentBoneIndices[bone] * VALUES_PER_MATRIX;
      if (parent < 0) {
        boneTransforms[at] = a;
        boneTransforms[at + 1] = b;
        boneTransforms[at + 2] = c;
        boneTransforms[at + 3] = d;
        boneTransforms[at + 4] = x;
        boneTransforms[at + 5] = y;
        continue;
      }
      const pa = boneTransforms[parent];
      const pb = boneTransforms[parent + 1];
      const pc = boneTransforms[parent + 2];
      const pd = boneTransforms[parent + 3];
      boneTransforms[at] = pa * a + pc * b;
      boneTransforms[at + 1] = pb * a + pd * b;
      boneTransforms[at + 2] = pa * c + pc * d;
      boneTransforms[at + 3] = pb * c + pd * d;
      boneTransforms[at + 4] = pa * x + pc * y + boneTransforms[parent + 4];
      boneTransforms[at + 5] = pb * x + pd * y + boneTransforms[parent + 5];
    }
  }

  /** Returns the transform of a bone in the skeleton's coordinates. */
  getBoneTransform(index: number, out: Matrix): Matrix {
    const { boneTransforms } = this;
    const at = index * VALUES_PER_MATRIX;
    out.a = boneTransforms[at];
    out.b = boneTransforms[at + 1];
    out.c = boneTransforms[at + 2];
    out.d = boneTransforms[at + 3];
    out.tx = boneTransforms[at + 4];
    out.ty = boneTransforms[at + 5];
    return out;
  }
}
