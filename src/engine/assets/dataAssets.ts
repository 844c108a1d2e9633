import { Size } from '../core/size';
import type { PrefabData } from '../prefab/PrefabData';
import { Asset } from './Asset';
import type { SkeletonRig } from './SkeletonRig';

/** A node tree as plain data. `instantiate` creates nodes from it. */
export class Prefab extends Asset {
  data: PrefabData;

  constructor(data: PrefabData = { name: '', root: { name: '' } }) {
    super();
    this.data = data;
    this.name = data.name;
  }
}

/** Bones, slots and animations of a skeleton. */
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

/** A sound: either a recipe that the host renders before it is first played, or a decoded recording. */
export class AudioClip extends Asset {
  source: unknown;
  /** Length in seconds. */
  duration: number;
  /** Whether the pitch rises when the clip is played several times in quick succession. */
  pitchRises: boolean;

  constructor(source?: { seconds?: number; duration?: number; pitchRises?: boolean }) {
    super();
    this.pitchRises = source?.pitchRises ?? false;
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
  // biome-ignore lint/suspicious/noExplicitAny: only the code that reads the file knows its structure
  json: any;

  constructor(json: unknown = null) {
    super();
    this.json = json;
  }
}

/**
 * Selects a blend mode for a sprite or skeleton by its name: `add`, `multiply` or `screen`. Other names have no effect.
 */
export class Material extends Asset {}
