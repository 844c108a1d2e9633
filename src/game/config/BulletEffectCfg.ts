import { TConfig } from './TConfig';

/** How a shot looks. */
export interface BulletEffectRow {
  id: number;
  /** Below `entity/fight/Bullet/`. */
  prefab: string;
  /** Picture that replaces the prefab's own. */
  res?: string;
  spine?: [skeleton: string, animation: string, loop?: '1'];
  soundhitId?: number;
}

export class BulletEffectCfgReader extends TConfig<BulletEffectRow> {
  constructor() {
    super('BulletEffect');
  }
}
