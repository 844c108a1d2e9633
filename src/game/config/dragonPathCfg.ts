import { TConfig } from './TConfig';

/** The paths along which a level's dragons crawl. */
export interface DragonPathRow {
  id: number;
  /** Number of the dragons' level in `bagMonsterLv` (column `lv`). */
  dragonLvId: number;
  /**
   * JSON with one path per dragon, or with the paths that a single dragon follows one after the other. A path is a list
   * of points, or a spiral as [turns, growth, direction].
   */
  path: string;
  /** Id of the hero (default: 30300). */
  roleId?: number;
  /**
   * Up to three lists:
   * - Settings: [`PassType`, zoom, speed when enraged, map, 1 if the player chooses a weapon at the start]
   * - A captive that the dragons try to reach: [role, 0, x, y]
   * - [1] if the player chooses a hero at the start
   */
  otherValue: number[][];
}

export class dragonPathCfgReader extends TConfig<DragonPathRow> {
  constructor() {
    super('dragonPath');
  }
}
