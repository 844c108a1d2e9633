import { platform } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { LevelId } from '#game/config/ids';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import type { BuffCard, CardChoiceRequest } from '#game/module/fight/buff/cards';
import { pickRandomCards } from '#game/module/fight/buff/pickRandomCards';
import { Game } from '#game/module/fight/Game';
import { RecordVo } from '#game/vo/RecordVo';
import { poolType } from './game/RecordData';

/** Exit time of a level that the player hasn't left yet or has unlocked again. */
export const UNSET_EXIT_TIME = -1;
/** When the player last left each level, in milliseconds since 1970. */
class LevelExitTimes extends RecordVo.Data {
  tideRecordFreshTime = UNSET_EXIT_TIME;
  tideRecordFreshTime1 = UNSET_EXIT_TIME;
  tideRecordFreshTime2 = UNSET_EXIT_TIME;
}
const EXIT_TIME_FIELD_BY_LEVEL: Record<number, 'tideRecordFreshTime1' | 'tideRecordFreshTime2' | undefined> =
  {
    4001: 'tideRecordFreshTime1',
    4002: 'tideRecordFreshTime2',
  };
/** Seconds for which a level is locked after the player has left it. A rewarded ad unlocks it earlier. */
const LEVEL_LOCK_SECONDS_AFTER_EXIT = 1800;
/** The IDs of the dragons. Each dragon has its own path. */
export enum TideDefendDragonType {
  LEFT = 999999991,
  MIDDLE = 999999992,
  RIGHT = 999999993,
  BOSS = 999999910,
}
const { LEFT, MIDDLE, RIGHT, BOSS } = TideDefendDragonType;

type DragonRows = Record<number, Record<number, BagMonsterLvRow>>;

/**
 * Horde Defense, a mini-game in which a turret defends itself against monsters. This model provides the cards and
 * dragons for the levels, and stores when the player left a level.
 */
export class TideDefendModel extends MVC.BaseModel {
  static readonly instance = new TideDefendModel();

  readonly gameMode = Mode.TIDEDEFEND;
  /** The table row of the level that was started last. */
  miniGameCfg: Readonly<MiniGameLvRow> | null = null;
  recordVo!: RecordVo.Mgr<LevelExitTimes>;
  private dragonRows: DragonRows | null = null;

  get rVo(): LevelExitTimes {
    return this.recordVo.vo;
  }

  get game(): Game.World | null {
    return Game.mgr;
  }

  get role(): Game.World['mainRole'] {
    return this.game?.mainRole ?? null;
  }

  /**
   * The table rows of each dragon, keyed by the dragon's ID and the row's ID. Copy a row before you change it, because
   * the tables use the same objects.
   */
  get dragonList(): DragonRows {
    this.dragonRows ??= Object.fromEntries(
      [LEFT, MIDDLE, RIGHT, BOSS].map((lv) => [
        lv,
        Object.fromEntries(Cfg.bagMonsterLv.filter({ lv }).map((row) => [row.id, row])),
      ]),
    );
    return this.dragonRows;
  }

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('TideDefend', () => new LevelExitTimes());
  }

  setTideRecordFreshTime(time: number, level: number): void {
    const field = EXIT_TIME_FIELD_BY_LEVEL[level];
    if (field) this.rVo[field] = time;
  }

  getTideRecordFreshTime(level: number): number | undefined {
    const field = EXIT_TIME_FIELD_BY_LEVEL[level];
    return field && this.rVo[field];
  }

  /** Whether the level is still locked because the player left it a short time ago. */
  bShowAd(level: number): boolean {
    const elapsed = this.getSecondsSinceLevelExit(level);
    return elapsed > 0 && elapsed < LEVEL_LOCK_SECONDS_AFTER_EXIT;
  }

  bShowAdNew(level: number): boolean {
    return this.bShowAd(level);
  }

  /** Whether the level displays damage numbers. Always true at present. */
  bShowMonsterBlob(_level: Readonly<MiniGameLvRow>): boolean {
    return true;
  }

  /** Returns the number of minutes until the player can enter the level again, or 0 if the level isn't locked. */
  getMinutesUntilUnlock(level: number): number {
    return this.bShowAd(level)
      ? Math.ceil((LEVEL_LOCK_SECONDS_AFTER_EXIT - this.getSecondsSinceLevelExit(level)) / 60)
      : 0;
  }

  private getSecondsSinceLevelExit(level: number): number {
    return Math.floor(platform.now() / 1000) - Math.floor((this.getTideRecordFreshTime(level) ?? 0) / 1000);
  }

  bShowMatrix({ id }: Readonly<MiniGameLvRow>): boolean {
    return id === LevelId.LastTideDefend;
  }

  bDragonBoss({ monId }: Readonly<BagMonsterLvRow>): boolean {
    return monId[0] === BOSS;
  }

  /**
   * Picks random cards for the player to choose from. By default, the cards come from the level's pool of the given
   * type.
   */
  fightBuffWidth(type: number, request: CardChoiceRequest = {}, pool = this.getPool(type)): BuffCard[] {
    return this.role && pool ? pickRandomCards(this.role, pool, request) : [];
  }

  private getPool(type: number): WeightedIds | undefined {
    const row = Cfg.BagModeSkillPool.findForLevel(this.gameMode, this.miniGameCfg?.id);
    return type === poolType.HighBuff ? row?.adBuffPool : row?.norBuffPool;
  }
}
