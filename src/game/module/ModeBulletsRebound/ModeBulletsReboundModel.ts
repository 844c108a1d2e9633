import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { MVC } from '#game/framework/MVC';
import type { BuffCard, CardRequest } from '#game/module/fight/buff/cards';
import { drawCards } from '#game/module/fight/buff/drawCards';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';

/** Its cards come from the other pool. */
const HIGH = 2;

/** A duel around corners, and the cards in its boxes. */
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
    const rows = Cfg.BagModeSkillPool.filter({ modeType: this.gameMode });
    return rows.find(({ lv }) => lv?.includes(this.game?.miniGameCfg?.id ?? 0)) ?? rows[0];
  }

  /** Cards for a choice, from the level's pool of that kind or from the one given. */
  fightBuffWidth(type: number, request: CardRequest = {}, pool = this.poolOf(type)): BuffCard[] {
    return this.role && pool ? drawCards(this.role, pool, request) : [];
  }

  private poolOf(type: number): WeightedIds | undefined {
    return type === HIGH ? this.cardPool?.adBuffPool : this.cardPool?.norBuffPool;
  }
}
