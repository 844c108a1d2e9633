import { TConfig } from '../TConfig';

/** Named constants. */
export enum GameDefine {
  tdtime = 1,
}

export class GameCfgReader extends TConfig {
  constructor() {
    super('Game');
  }
}
