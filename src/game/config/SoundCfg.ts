import { TConfig } from './TConfig';

export { SoundDefine } from './SoundDefine';

export enum SoundType {
  Music = 0,
  Effect = 1,
}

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
  type: SoundType;
}

export class SoundCfgReader extends TConfig<SoundRow> {
  constructor() {
    super('Sound');
  }
}
