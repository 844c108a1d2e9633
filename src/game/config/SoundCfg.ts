import { TConfig } from './TConfig';

export { SoundDefine } from './SoundDefine';

/** A sound or a piece of music. */
export interface SoundRow {
  id: number;
  define: string;
  path: string;
  /** Least seconds between two plays. */
  delta: number;
  /** 0 and less count as 1. */
  volume: number;
  /** For effects; music always plays on. */
  loop: boolean;
  /** 0 music, 1 effect. */
  type: number;
}

export class SoundCfgReader extends TConfig<SoundRow> {
  constructor() {
    super('Sound');
  }
}
