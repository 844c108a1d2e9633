import { Size } from '../core/size';
import type { PrefabData } from '../prefab/PrefabData';
import { Asset } from './Asset';
import type { SkeletonRig } from './SkeletonRig';

/** A node tree as plain data, from which `instantiate` creates nodes. */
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

/** A sound. Its source is either a decoded recording, or a recipe that is rendered before the sound is first played. */
export class AudioClip extends Asset {
  soundSource: unknown;
  /** Length in seconds, or 0 for recordings on mini-app platforms. */
  duration: number;
  /** Whether the pitch rises when the clip is played several times in quick succession. */
  pitchRisesOnRepeat: boolean;

  constructor(source?: { seconds?: number; duration?: number; pitchRisesOnRepeat?: boolean }) {
    super();
    this.pitchRisesOnRepeat = source?.pitchRisesOnRepeat ?? false;
    this.soundSource = source;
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
 * Sets the blend mode of a sprite or skeleton. The name of the material has to be `add`, `multiply` or `screen`. Other
 * names have no effect.
 */
export class Material extends Asset {}
