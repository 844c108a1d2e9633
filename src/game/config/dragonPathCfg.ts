import { TConfig } from './TConfig';

/** The routes along which a level's dragons crawl. */
export interface DragonPathRow {
  id: number;
  /** `lv` of the dragons' `bagMonsterLv` rows. */
  dragonLvId: number;
  /** JSON: one route a dragon, as points, or as a coil [turns, growth, direction]. */
  path: string;
  /** Absent: 30300. */
  roleId?: number;
  /** [kind, zoom, rage speed, map, weapon pick], [captive role, 0, x, y], [hero pick]. */
  otherValue: number[][];
}

export class dragonPathCfgReader extends TConfig<DragonPathRow> {
  constructor() {
    super('dragonPath');
  }
}
