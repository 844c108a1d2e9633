import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { MVC } from '#game/framework/MVC';
import type { BuffCard, CardChoiceRequest } from '#game/module/fight/buff/cards';
import { pickRandomCards } from '#game/module/fight/buff/pickRandomCards';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { poolType } from './game/RecordData';

/**
 * Bouncy Shots, a mini-game in which two gunmen duel around corners. When a box breaks, the player may choose a card.
 */
export class ModeBulletsReboundModel extends MVC.BaseModel {
  static readonly instance = new ModeBulletsReboundModel();

  readonly gameMode = Game.Mode.BULLETSREBOUND;

  get game(): LevelWorld | null {
    return Game.mgr as LevelWorld | null;
  }

  get role(): LevelWorld['mainRole'] {
    return this.game?.mainRole ?? null;
  }

  get cardPool(): Readonly<BagModeSkillPoolRow> | undefined {
    return Cfg.BagModeSkillPool.findForLevel(this.gameMode, this.game?.miniGameCfg?.id);
  }

  /**
   * Picks random cards for the player to choose from. By default, the cards come from the level's pool of the given
   * type.
   */
  fightBuffWidth(type: number, request: CardChoiceRequest = {}, pool = this.getPool(type)): BuffCard[] {
    return this.role && pool ? pickRandomCards(this.role, pool, request) : [];
  }

  private getPool(type: number): WeightedIds | undefined {
    return type === poolType.HighBuff ? this.cardPool?.adBuffPool : this.cardPool?.norBuffPool;
  }
}
