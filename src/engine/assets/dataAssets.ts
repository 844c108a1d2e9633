import { Size } from '../core/size';
import type { PrefabData } from '../prefab/PrefabData';
import { Asset } from './Asset';
import type { SkeletonRig } from './SkeletonRig';

/** A node tree as plain data; nodes are made of it with `instantiate`. */
export class Prefab extends Asset {
  data: PrefabData;

  constructor(data: PrefabData = { name: '', root: { name: '' } }) {
    super();
    this.data = data;
    this.name = data.name;
  }
}

/** Bones, slots and animations of a figure. */
export class SkeletonData extends Asset {
  readonly rig: SkeletonRig;
  readonly size: Size;
  readonly animations: string[];

  constructor(rig: SkeletonRig = { size: [0, 0], bones: [], slots: [], animations: {} }) {
    super();
    this.rig = rig;
    this.size = new Size(...rig.size);
    this.animations = Object.keys(rig.animations);
  }
}

/** A sound: a recipe that the host renders before it first plays, or a decoded recording. */
export class AudioClip extends Asset {
  source: unknown;
  /** Seconds. */
  duration: number;
  /** Quick repetitions rise in pitch. */
  climbs: boolean;

  constructor(source?: { seconds?: number; duration?: number; climbs?: boolean }) {
    super();
    this.climbs = source?.climbs ?? false;
    this.source = source;
    this.duration = source?.seconds ?? source?.duration ?? 0;
  }
}

export class TextAsset extends Asset {
  text: string;

  constructor(text = '') {
    super();
    this.text = text;
  }
}

export class JsonAsset extends Asset {
  // biome-ignore lint/suspicious/noExplicitAny: what it holds is known to its reader only
  json: any;

  constructor(json: unknown = null) {
    super();
    this.json = json;
  }
}

/** Named look of a sprite or skeleton; the painter knows what each name means. */
export class Material extends Asset {}
