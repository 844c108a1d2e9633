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
   * Up to three lists. The first one contains settings: [type, zoom, speed when enraged, map, choice of weapon]. The
   * second one adds a captive that the dragons try to reach: [role, 0, x, y]. The third one is [choice of hero].
   */
  otherValue: number[][];
}

export class dragonPathCfgReader extends TConfig<DragonPathRow> {
  constructor() {
    super('dragonPath');
  }
}
