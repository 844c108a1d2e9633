/*
 * Converts skeleton data into index-based arrays, so that names are looked up once and not while
 * an animation plays. Bones are sorted first, because the rest values, slot bones and animation
 * targets all refer to positions in that sorted list. Skins and motions are then resolved against
 * the finished name lists. `rigOf` builds a `Rig` on the first request for a data object and hands
 * out the same instance afterwards, so whoever uses it must treat its arrays as read-only.
 */
import { assets, type SkeletonData, SpriteFrame } from '../../assets';
import type { RigAnimation, RigBone, SkeletonRig } from '../../assets/SkeletonRig';
import { Affine } from '../../core/affine';
import { log } from '../../core/log';
import { Curve } from './Curve';

/** The five numbers of a bone, in the order in which poses hold them. */
const BONE_VALUES = ['x', 'y', 'angle', 'scaleX', 'scaleY'] as const;
export const BONE_SIZE = BONE_VALUES.length;
/** From this index on a key multiplies the rest pose instead of adding to it. */
export const FIRST_SCALE = BONE_VALUES.indexOf('scaleX');

type Picture = SpriteFrame | null;

/** One animation, ready to be read at any time. */
export interface Motion {
  readonly name: string;
  readonly length: number;
  /** `target` = bone × BONE_SIZE + value. */
  readonly bones: readonly { target: number; curve: Curve }[];
  readonly alphas: readonly { slot: number; curve: Curve }[];
  readonly pictures: readonly { slot: number; times: readonly number[]; frames: readonly Picture[] }[];
  readonly events: readonly (readonly [number, string])[];
}

/** Skeleton data turned into flat lists, shared by all figures that show it. */
export class Rig {
  /** Parent of each bone; parents stand before their children, -1 = none. */
  readonly parents: Int16Array;
  /**
   * Holds `BONE_SIZE` numbers per bone, in the same bone order as `parents`.
   */
  readonly rest: Float32Array;
  readonly slotBones: Int16Array;
  readonly slotPlaces: readonly Affine[];
  readonly slotAlphas: Float32Array;
  readonly slotNames: readonly string[];
  readonly boneNames: readonly string[];
  readonly motions = new Map<string, Motion>();
  /** Pictures by slot; '' = as designed. */
  readonly skins = new Map<string, readonly Picture[]>();

  constructor(private readonly data: SkeletonData) {
    const { rig } = data;
    const bones = this.inOrder(rig.bones);
    this.boneNames = bones.map((bone) => bone.name);
    // A bone without a parent, or with a parent name that is not in the list, gets -1 and counts
    // as a root.
    this.parents = Int16Array.from(bones, (bone) => this.boneNames.indexOf(bone.parent ?? ''));
    this.rest = Float32Array.from(
      bones.flatMap((bone) => [bone.x, bone.y, bone.angle ?? 0, bone.scaleX ?? 1, bone.scaleY ?? 1]),
    );
    this.slotNames = rig.slots.map((slot) => slot.name);
    // An unknown bone name is logged and leaves -1 here, so the slot keeps its index.
    this.slotBones = Int16Array.from(rig.slots, (slot) => this.find(this.boneNames, slot.bone, 'bone'));
    this.slotPlaces = rig.slots.map((slot) =>
      placeOf(slot.x ?? 0, slot.y ?? 0, slot.angle ?? 0, slot.scaleX ?? 1, slot.scaleY ?? 1),
    );
    this.slotAlphas = Float32Array.from(rig.slots, (slot) => slot.alpha ?? 1);
    // Skins and motions look up slots and bones by name, so both name lists must be filled before
    // this point.
    this.readSkins(rig);
    for (const [name, motion] of Object.entries(rig.animations)) {
      this.motions.set(name, this.readMotion(name, motion));
    }
  }

  private readSkins({ slots, skins = {} }: SkeletonRig): void {
    const designed = slots.map((slot) => this.picture(slot.image));
    this.skins.set('', designed);
    for (const [name, changes] of Object.entries(skins)) {
      // Each skin starts from a copy, so slots it doesn't mention keep the designed picture and
      // the '' skin stays unchanged.
      const pictures = designed.slice();
      for (const [slot, image] of Object.entries(changes)) {
        const at = this.find(this.slotNames, slot, 'slot');
        if (at >= 0) pictures[at] = this.picture(image);
      }
      this.skins.set(name, pictures);
    }
  }

  private readMotion(name: string, source: RigAnimation): Motion {
    // The events are copied before sorting, which keeps the order in the source data intact.
    const motion = {
      name,
      length: source.length,
      bones: [] as { target: number; curve: Curve }[],
      alphas: [] as { slot: number; curve: Curve }[],
      pictures: [] as { slot: number; times: number[]; frames: Picture[] }[],
      events: [...(source.events ?? [])].sort((a, b) => a[0] - b[0]),
    };
    for (const [boneName, values] of Object.entries(source.bones ?? {})) {
      const bone = this.find(this.boneNames, boneName, 'bone');
      // An unknown bone loses only its own curves; the rest of the motion is still read.
      if (bone < 0) continue;
      BONE_VALUES.forEach((value, index) => {
        const keys = values[value];
        // The scaleX of bone 2 gets target 2 * 5 + 3 = 13. Empty key lists are left out because a
        // `Curve` can't be evaluated without keys.
        if (keys?.length) motion.bones.push({ target: bone * BONE_SIZE + index, curve: new Curve(keys) });
      });
    }
    for (const [slotName, { alpha, image }] of Object.entries(source.slots ?? {})) {
      const slot = this.find(this.slotNames, slotName, 'slot');
      if (slot < 0) continue;
      if (alpha?.length) motion.alphas.push({ slot, curve: new Curve(alpha) });
      if (!image?.length) continue;
      const frames = image.map((key) => this.picture(key[1]));
      // `times` and `frames` run in parallel: the frame at an index belongs to the time at that
      // index.
      motion.pictures.push({ slot, times: image.map((key) => key[0]), frames });
    }
    return motion;
  }

  private picture(path: string | null | undefined): Picture {
    if (!path) return null;
    // What the skeleton data itself provides takes precedence over the general resources.
    return this.data.used(path, SpriteFrame) ?? assets.resources.get(path, SpriteFrame);
  }

  /** Parents before children, whatever the file's order. */
  private inOrder(bones: readonly RigBone[]): RigBone[] {
    const ordered: RigBone[] = [];
    const put = (bone: RigBone) => {
      // A parent may already have been added through one of its children, and must not appear
      // twice.
      if (ordered.includes(bone)) return;
      const parent = bones.find((other) => other.name === bone.parent);
      // The recursion puts all ancestors in first: a hand listed before its arm still ends up
      // after it.
      if (parent && parent !== bone) put(parent);
      ordered.push(bone);
    };
    bones.forEach(put);
    return ordered;
  }

  private find(names: readonly string[], name: string, kind: string): number {
    const at = names.indexOf(name);
    if (at < 0) log.error(`Skeleton "${this.data.path}" has no ${kind} "${name}"`);
    return at;
  }
}

/**
 * Scales first, then rotates by `angle` in degrees, then moves. With angle 90 and scaleX 2, a is
 * about 0 and b is 2, so the x axis turns onto the y axis at double length.
 */
function placeOf(x: number, y: number, angle: number, scaleX: number, scaleY: number): Affine {
  const place = new Affine();
  const cos = Math.cos((angle * Math.PI) / 180);
  const sin = Math.sin((angle * Math.PI) / 180);
  place.a = cos * scaleX;
  place.b = sin * scaleX;
  place.c = -sin * scaleY;
  place.d = cos * scaleY;
  place.tx = x;
  place.ty = y;
  return place;
}

/**
 * The weak keys let a rig be collected together with its data.
 */
const rigs = new WeakMap<SkeletonData, Rig>();

export function rigOf(data: SkeletonData): Rig {
  let rig = rigs.get(data);
  if (!rig) {
    rig = new Rig(data);
    rigs.set(data, rig);
  }
  return rig;
}
