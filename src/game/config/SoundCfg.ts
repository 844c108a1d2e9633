import { TConfig } from './TConfig';

export { SoundDefine } from './SoundDefine';

/** A sound or a piece of music. */
export interface SoundRow {
  id: number;
  define: string;
  path: string;
  /** Minimum number of seconds between two plays. */
  delta: number;
  /** 0 or less is treated as 1. */
  volume: number;
  /** Only for effects, because music always loops. */
  loop: boolean;
  /** 0: music, 1: effect. */
  type: number;
}

export class SoundCfgReader extends TConfig<SoundRow> {
  constructor() {
    super('Sound');
  }
}
