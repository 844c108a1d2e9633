import { TConfig } from './TConfig';

/** The paths along which the dragons of a level crawl. */
export interface DragonPathRow {
  id: number;
  /** Selects the dragons by the column `lv` in `bagMonsterLv`. */
  dragonLvId: number;
  /** JSON with one path per dragon. A path is a list of points, or a spiral as [turns, growth, direction]. */
  path: string;
  /** Id of the hero (default: 30300). */
  roleId?: number;
  /**
   * Up to three lists: [type, zoom, speed when enraged, map, choice of weapon], [role of the captive, 0, x, y] and
   * [choice of hero].
   */
  otherValue: number[][];
}

export class dragonPathCfgReader extends TConfig<DragonPathRow> {
  constructor() {
    super('dragonPath');
  }
}
