import { assets, type SkeletonData, SpriteFrame } from '../../assets';
import type { RigAnimation, RigBone, SkeletonRig } from '../../assets/SkeletonRig';
import { log } from '../../core/log';
import { Matrix } from '../../core/matrix';
import { KeyframeCurve } from './KeyframeCurve';

/** The values of a bone, in the order in which `Pose` stores them. */
const BONE_PROPERTIES = ['x', 'y', 'angle', 'scaleX', 'scaleY'] as const;
export const VALUES_PER_BONE = BONE_PROPERTIES.length;
/**
 * Index of `scaleX`, the first of the two scale values. Animations multiply the scale of the rest pose, but add to its
 * position and angle.
 */
export const SCALE_X_PROPERTY_INDEX = BONE_PROPERTIES.indexOf('scaleX');

type SlotImage = SpriteFrame | null;

/** An animation, converted for fast access to its values at any time. */
export interface CompiledAnimation {
  readonly name: string;
  readonly length: number;
  /** `target` is the index of the animated value in a pose, which stores `VALUES_PER_BONE` values for each bone. */
  readonly bonePropertyCurves: readonly { target: number; curve: KeyframeCurve }[];
  readonly alphaCurves: readonly { slot: number; curve: KeyframeCurve }[];
  readonly imageChanges: readonly { slot: number; times: readonly number[]; frames: readonly SlotImage[] }[];
  readonly events: readonly (readonly [number, string])[];
}

/** The data of a skeleton, converted to arrays for fast access. All skeletons with the same data share one instance. */
export class CompiledRig {
  /** Index of each bone's parent, or -1. Parents always come before their children. */
  readonly parentBoneIndices: Int16Array;
  readonly restPose: Float32Array;
  readonly slotBoneIndices: Int16Array;
  readonly slotTransforms: readonly Matrix[];
  readonly slotAlphas: Float32Array;
  readonly slotNames: readonly string[];
  readonly boneNames: readonly string[];
  readonly animations = new Map<string, CompiledAnimation>();
  /** The images of each skin, in the order of the slots. The skin '' contains the original images. */
  readonly imagesBySkin = new Map<string, readonly SlotImage[]>();

  constructor(private readonly data: SkeletonData) {
    const { rig } = data;
    const bones = this.sortParentsFirst(rig.bones);
    this.boneNames = bones.map((bone) => bone.name);
    this.parentBoneIndices = Int16Array.from(bones, (bone) => this.boneNames.indexOf(bone.parent ?? ''));
    this.restPose = Float32Array.from(
      bones.flatMap((bone) => [bone.x, bone.y, bone.angle ?? 0, bone.scaleX ?? 1, bone.scaleY ?? 1]),
    );
    this.slotNames = rig.slots.map((slot) => slot.name);
    this.slotBoneIndices = Int16Array.from(rig.slots, (slot) => this.find(this.boneNames, slot.bone, 'bone'));
    this.slotTransforms = rig.slots.map((slot) =>
      createTransformMatrix(slot.x ?? 0, slot.y ?? 0, slot.angle ?? 0, slot.scaleX ?? 1, slot.scaleY ?? 1),
    );
    this.slotAlphas = Float32Array.from(rig.slots, (slot) => slot.alpha ?? 1);
    this.compileSkins(rig);
    for (const [name, animation] of Object.entries(rig.animations)) {
      this.animations.set(name, this.compileAnimation(name, animation));
    }
  }

  private compileSkins({ slots, skins = {} }: SkeletonRig): void {
    const original = slots.map((slot) => this.findImage(slot.image));
    this.imagesBySkin.set('', original);
    for (const [name, changes] of Object.entries(skins)) {
      const images = original.slice();
      for (const [slot, image] of Object.entries(changes)) {
        const index = this.find(this.slotNames, slot, 'slot');
        if (index >= 0) images[index] = this.findImage(image);
      }
      this.imagesBySkin.set(name, images);
    }
  }

  private compileAnimation(name: string, source: RigAnimation): CompiledAnimation {
    const bones: { target: number; curve: KeyframeCurve }[] = [];
    for (const [boneName, values] of Object.entries(source.bones ?? {})) {
      const bone = this.find(this.boneNames, boneName, 'bone');
      if (bone < 0) continue;
      BONE_PROPERTIES.forEach((value, index) => {
        const keys = values[value];
        if (keys?.length)
          bones.push({ target: bone * VALUES_PER_BONE + index, curve: new KeyframeCurve(keys) });
      });
    }
    const alphas: { slot: number; curve: KeyframeCurve }[] = [];
    const images: { slot: number; times: number[]; frames: SlotImage[] }[] = [];
    for (const [slotName, { alpha, image }] of Object.entries(source.slots ?? {})) {
      const slot = this.find(this.slotNames, slotName, 'slot');
      if (slot < 0) continue;
      if (alpha?.length) alphas.push({ slot, curve: new KeyframeCurve(alpha) });
      if (!image?.length) continue;
      const frames = image.map((key) => this.findImage(key[1]));
      images.push({ slot, times: image.map((key) => key[0]), frames });
    }
    const events = [...(source.events ?? [])].sort((a, b) => a[0] - b[0]);
    return {
      name,
      length: source.length,
      bonePropertyCurves: bones,
      alphaCurves: alphas,
      imageChanges: images,
      events,
    };
  }

  private findImage(path: string | null | undefined): SlotImage {
    if (!path) return null;
    return this.data.findDependency(path, SpriteFrame) ?? assets.resources.get(path, SpriteFrame);
  }

  /** Sorts the bones, so that parents come before their children. */
  private sortParentsFirst(bones: readonly RigBone[]): RigBone[] {
    const ordered: RigBone[] = [];
    const add = (bone: RigBone) => {
      if (ordered.includes(bone)) return;
      const parent = bones.find((other) => other.name === bone.parent);
      if (parent && parent !== bone) add(parent);
      ordered.push(bone);
    };
    bones.forEach(add);
    return ordered;
  }

  private find(names: readonly string[], name: string, kind: string): number {
    const index = names.indexOf(name);
    if (index < 0) log.error(`Skeleton "${this.data.path}" has no ${kind} "${name}"`);
    return index;
  }
}

function createTransformMatrix(x: number, y: number, angle: number, scaleX: number, scaleY: number): Matrix {
  const transform = new Matrix();
  const cos = Math.cos((angle * Math.PI) / 180);
  const sin = Math.sin((angle * Math.PI) / 180);
  transform.a = cos * scaleX;
  transform.b = sin * scaleX;
  transform.c = -sin * scaleY;
  transform.d = cos * scaleY;
  transform.tx = x;
  transform.ty = y;
  return transform;
}

const rigsByData = new WeakMap<SkeletonData, CompiledRig>();

export function getCompiledRig(data: SkeletonData): CompiledRig {
  let rig = rigsByData.get(data);
  if (!rig) {
    rig = new CompiledRig(data);
    rigsByData.set(data, rig);
  }
  return rig;
}
