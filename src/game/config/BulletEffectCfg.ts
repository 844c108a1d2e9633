import { TConfig } from './TConfig';

/** The appearance of a bullet. */
export interface BulletEffectRow {
  id: number;
  /** Path of the prefab, relative to `entity/fight/Bullet/`. */
  prefab: string;
  /** Image that replaces the one in the prefab. */
  res?: string;
  spine?: [skeleton: string, animation: string, loop?: '1'];
  soundhitId?: number;
}

export class BulletEffectCfgReader extends TConfig<BulletEffectRow> {
  constructor() {
    super('BulletEffect');
  }
}
