import { TConfig } from './TConfig';

export { SoundDefine } from './SoundDefine';

/** A sound or a piece of music. */
export interface SoundRow {
  id: number;
  define: string;
  path: string;
  /** Minimum number of seconds before the sound can be played again. */
  delta: number;
  /** Volume of the sound. 0 or less is treated as 1. */
  volume: number;
  /** Whether the effect loops. Music always does. */
  loop: boolean;
  /** 0: music, 1: effect. */
  type: number;
}

export class SoundCfgReader extends TConfig<SoundRow> {
  constructor() {
    super('Sound');
  }
}
