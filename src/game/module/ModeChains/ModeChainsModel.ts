import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import type { ChallengeService } from '#game/manager/services';
import type { BuffCard, CardChoiceRequest } from '#game/module/fight/buff/cards';
import { Game } from '#game/module/fight/Game';
import { ActivityPass } from '#game/module/lobby/ActivityPass';
import { Level } from '#game/vo/Level';
import { RecordVo } from '#game/vo/RecordVo';
import type { Reward } from '#game/vo/Reward';
import type { ChapterWorld } from './game/ChapterWorld';
import { poolType } from './game/enums';
import { pickRandomChapterCards } from './pickRandomChapterCards';

/** Saved data of this mode, in addition to the chapter progress. */
class ChapterModeData extends RecordVo.Data {
  /** The difficulty that the mini-game menu displays. Nothing changes it at present. */
  selectDiffType = GameSeting.DiffType.Ease;
  /** State of each challenge for the current day, by activity ID. */
  activityList: Record<number, ActivityPass> = Object.fromEntries(
    Cfg.activity.getArray().map((row) => [row.id, new ActivityPass(row)]),
  );
}

type CardPoolColumn = 'norBuffPool' | 'adBuffPool' | 'adPool' | 'greedGemPool' | 'normalPool';
/** The `BagModeSkillPool` column that contains each type of card pool. */
const COLUMN_BY_CARD_POOL_TYPE: Record<number, CardPoolColumn> = {
  [poolType.NormalBuff]: 'norBuffPool',
  [poolType.HighBuff]: 'adBuffPool',
  [poolType.Pumpkin]: 'adPool',
  [poolType.DragonBall]: 'greedGemPool',
  [poolType.InitialWeapon]: 'normalPool',
};

/** Data of the chapter mode, such as the player's progress, today's remaining attempts, and the cards of a fight. */
export class ModeChainsModel extends MVC.BaseModel implements ChallengeService {
  static readonly instance = new ModeChainsModel();

  readonly gameMode = Game.Mode.CHAINS;
  /** Whether the background scrolls in levels where the hero moves freely. */
  isMovingBG = true;
  /** How much testers have changed the hit points of the dragons' segments. For example, 0.1 adds 10%. */
  gmDiff = 0;
  recordVo!: RecordVo.Mgr<ChapterModeData>;
  levelVo: Level.Mgr | undefined;

  get rVo(): ChapterModeData {
    return this.recordVo.vo;
  }

  get selectDiffType(): number {
    return this.rVo.selectDiffType;
  }

  get game(): ChapterWorld | null {
    return Game.mgr as ChapterWorld | null;
  }

  get role(): ChapterWorld['mainRole'] {
    return this.game?.mainRole ?? null;
  }

  /** The table row with the card pools of the current level, or the mode's first row if no row lists the level. */
  get cardPool(): Readonly<BagModeSkillPoolRow> | undefined {
    return Cfg.BagModeSkillPool.findForLevel(this.gameMode, this.game?.miniGameCfg?.lvid);
  }

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('ModeChainsModel', () => new ChapterModeData(), {
      isAutoSave: true,
      extraDailyKey: ['activityList'],
    });
    this.levelVo = new Level.Mgr('ModeChainsLevel', () => new Level.Data(), { isAutoSave: true });
  }

  /**
   * Picks random cards for the player to choose from. By default, the cards come from the level's pool of the given
   * type.
   */
  fightBuffWidth(type: number, options: CardChoiceRequest = {}, pool = this.getPool(type)): BuffCard[] {
    return this.game && pool ? pickRandomChapterCards(this.game, type, options, pool) : [];
  }

  getChallengeState(activity: number): ActivityPass | undefined {
    return this.rVo.activityList[activity];
  }

  getRewardlist(lvid: number): Reward[] {
    return this.levelVo?.getRewardlist(lvid) ?? [];
  }

  private getPool(type: number): WeightedIds | undefined {
    return this.cardPool?.[COLUMN_BY_CARD_POOL_TYPE[type]];
  }
}
