import type { SpriteFrame } from '../../assets';
import type { Affine } from '../../core/affine';
import { BONE_SIZE, FIRST_SCALE, type Motion, type Rig } from './Rig';

const DEGREE = Math.PI / 180;
/** Numbers of one bone's transform: a, b, c, d, tx, ty. */
const MATRIX_SIZE = 6;
/** Seconds in which one animation passes into the next. */
const PASSING = 0.07;

/** Where the bones of one figure stand at this moment, and what its slots show. */
export class Pose {
  readonly pictures: (SpriteFrame | null)[];
  readonly alphas: Float32Array;
  private readonly bones: Float32Array;
  /** Transforms from each bone to the figure. */
  private readonly world: Float32Array;
  /** The pose that the present animation began from, and how much of it is left, 0..1. */
  private readonly before: Float32Array;
  private beforeLeft = 0;

  constructor(private readonly rig: Rig) {
    this.bones = new Float32Array(rig.rest);
    this.before = new Float32Array(rig.rest.length);
    this.world = new Float32Array(rig.parents.length * MATRIX_SIZE);
    this.alphas = new Float32Array(rig.slotAlphas);
    this.pictures = new Array(rig.slotNames.length).fill(null);
  }

  /** Back to the rest pose in a skin. */
  rest(skin: readonly (SpriteFrame | null)[]): void {
    this.bones.set(this.rig.rest);
    this.alphas.set(this.rig.slotAlphas);
    for (let i = 0; i < skin.length; i++) this.pictures[i] = skin[i];
  }

  /** Puts an animation on top of what there is. */
  add(motion: Motion, time: number, weight: number): void {
    const { bones, alphas, pictures } = this;
    for (let i = 0; i < motion.bones.length; i++) {
      const { target, curve } = motion.bones[i];
      const value = curve.at(time);
      if (target % BONE_SIZE < FIRST_SCALE) bones[target] += value * weight;
      else bones[target] *= 1 + (value - 1) * weight;
    }
    for (let i = 0; i < motion.alphas.length; i++) {
      const { slot, curve } = motion.alphas[i];
      alphas[slot] += (curve.at(time) - alphas[slot]) * weight;
    }
    for (let i = 0; i < motion.pictures.length; i++) {
      const { slot, times, frames } = motion.pictures[i];
      let key = -1;
      while (key + 1 < times.length && times[key + 1] <= time) key++;
      if (key >= 0) pictures[slot] = frames[key];
    }
  }

  /** From here the bones pass into another animation. */
  leave(): void {
    this.before.set(this.bones);
    this.beforeLeft = 1;
  }

  /** Tells whether the bones were still passing over. */
  advance(dt: number): boolean {
    const wasPassing = this.beforeLeft > 0;
    this.beforeLeft = Math.max(0, this.beforeLeft - dt / PASSING);
    return wasPassing;
  }

  /** Works out the transforms once everything has been added. */
  settle(): void {
    const { bones, world, before, beforeLeft } = this;
    const { parents } = this.rig;
    if (beforeLeft > 0) {
      for (let i = 0; i < bones.length; i++) bones[i] += (before[i] - bones[i]) * beforeLeft;
    }
    for (let bone = 0; bone < parents.length; bone++) {
      const from = bone * BONE_SIZE;
      const at = bone * MATRIX_SIZE;
      const x = bones[from];
      const y = bones[from + 1];
      const radians = bones[from + 2] * DEGREE;
      const cos = Math.cos(radians);
      const sin = Math.sin(radians);
      const a = cos * bones[from + 3];
      const b = sin * bones[from + 3];
      const c = -sin * bones[from + 4];
      const d = cos * bones[from + 4];
      const parent = parents[bone] * MATRIX_SIZE;
      if (parent < 0) {
        world[at] = a;
        world[at + 1] = b;
        world[at + 2] = c;
        world[at + 3] = d;
        world[at + 4] = x;
        world[at + 5] = y;
        continue;
      }
      const pa = world[parent];
      const pb = world[parent + 1];
      const pc = world[parent + 2];
      const pd = world[parent + 3];
      world[at] = pa * a + pc * b;
      world[at + 1] = pb * a + pd * b;
      world[at + 2] = pa * c + pc * d;
      world[at + 3] = pb * c + pd * d;
      world[at + 4] = pa * x + pc * y + world[parent + 4];
      world[at + 5] = pb * x + pd * y + world[parent + 5];
    }
  }

  /** A bone's transform within the figure. */
  bone(index: number, out: Affine): Affine {
    const { world } = this;
    const at = index * MATRIX_SIZE;
    out.a = world[at];
    out.b = world[at + 1];
    out.c = world[at + 2];
    out.d = world[at + 3];
    out.tx = world[at + 4];
    out.ty = world[at + 5];
    return out;
  }
}
