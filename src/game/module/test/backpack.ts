import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { Game } from '#game/module/fight/Game';

/** What the tools use of a running backpack battle. */
export interface BackpackFight {
  /** The wheel lands on the best cards. */
  param?: { isGreedyHit?: boolean };
  packView?: {
    propList: { getFirst(): unknown };
    newProp(row: Readonly<EquipMergeLvRow>): Promise<object>;
    setInSpareBox(item: object): void;
    checkViewoUnLock(item: object): void;
  };
  bronMonsterMgr?: { level: number; MonsterLv: BagMonsterLvRow[] } | null;
}

export const backpackFight = (): BackpackFight | null =>
  Game.getCutMode() === Game.Mode.BACKPACKHERO ? (Game.mgr as unknown as BackpackFight) : null;
