import { TConfig } from '../TConfig';

/** Ids of the constants in the table `Game`. The game doesn't use them. */
export enum GameDefine {
  tdtime = 1,
}

export class GameCfgReader extends TConfig {
  constructor() {
    super('Game');
  }
}
