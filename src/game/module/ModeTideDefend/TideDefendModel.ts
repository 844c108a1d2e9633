import { host } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { LevelId } from '#game/config/ids';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import type { BuffCard, CardRequest } from '#game/module/fight/buff/cards';
import { drawCards } from '#game/module/fight/buff/drawCards';
import { Game } from '#game/module/fight/Game';
import { RecordVo } from '#game/vo/RecordVo';

/** When the player last left these levels; -1 = never. */
class TideRecord extends RecordVo.Data {
  tideRecordFreshTime = -1;
  tideRecordFreshTime1 = -1;
  tideRecordFreshTime2 = -1;
}
const STAMPS: Record<number, 'tideRecordFreshTime1' | 'tideRecordFreshTime2' | undefined> = {
  4001: 'tideRecordFreshTime1',
  4002: 'tideRecordFreshTime2',
};
/** Seconds for which a level rests that was left, unless a video ends the wait. */
const FRESH = 1800;
/** Its cards come from the other pool. */
const HIGH = 2;
const BOSS_DRAGON = 999999910;
const DRAGONS = [999999991, 999999992, 999999993, BOSS_DRAGON];

type DragonRows = Record<number, Record<number, BagMonsterLvRow>>;

/** The tide defence: its cards, its dragons, and when its levels were left. */
export class TideDefendModel extends MVC.BaseModel {
  static readonly instance = new TideDefendModel();

  readonly gameMode = Mode.TIDEDEFEND;
  /** Of the latest level. */
  miniGameCfg: Readonly<MiniGameLvRow> | null = null;
  recordVo!: RecordVo.Mgr<TideRecord>;
  private dragons: DragonRows | null = null;

  get rVo(): TideRecord {
    return this.recordVo.vo;
  }

  get game(): Game.World | null {
    return Game.mgr;
  }

  get role(): Game.World['mainRole'] {
    return this.game?.mainRole ?? null;
  }

  /** The tables' own rows of each kind, head first: whoever changes them takes copies. */
  get dragonList(): DragonRows {
    this.dragons ??= Object.fromEntries(
      DRAGONS.map((lv) => [
        lv,
        Object.fromEntries(Cfg.bagMonsterLv.filter({ lv }).map((row) => [row.id, row])),
      ]),
    );
    return this.dragons;
  }

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('TideDefend', () => new TideRecord());
  }

  setTideRecordFreshTime(time: number, level: number): void {
    const stamp = STAMPS[level];
    if (stamp) this.rVo[stamp] = time;
  }

  getTideRecordFreshTime(level: number): number | undefined {
    const stamp = STAMPS[level];
    return stamp && this.rVo[stamp];
  }

  /** Whether the level was left so shortly ago that it still rests. */
  bShowAd(level: number): boolean {
    const elapsed = this.secondsSinceLeft(level);
    return elapsed > 0 && elapsed < FRESH;
  }

  bShowAdNew(level: number): boolean {
    return this.bShowAd(level);
  }

  /** Damage is shown in all levels. */
  bShowMonsterBlob(_level: Readonly<MiniGameLvRow>): boolean {
    return true;
  }

  /** Minutes until a level that was left can be played again. */
  minutesToRest(level: number): number {
    return this.bShowAd(level) ? Math.ceil((FRESH - this.secondsSinceLeft(level)) / 60) : 0;
  }

  private secondsSinceLeft(level: number): number {
    return Math.floor(host.now() / 1000) - Math.floor((this.getTideRecordFreshTime(level) ?? 0) / 1000);
  }

  bShowMatrix({ id }: Readonly<MiniGameLvRow>): boolean {
    return id === LevelId.LastTide;
  }

  bDragonBoss({ monId }: Readonly<BagMonsterLvRow>): boolean {
    return monId[0] === BOSS_DRAGON;
  }

  /** Cards for a choice, from the level's pool of that kind or from the one given. */
  fightBuffWidth(type: number, request: CardRequest = {}, pool = this.poolOf(type)): BuffCard[] {
    return this.role && pool ? drawCards(this.role, pool, request) : [];
  }

  private poolOf(type: number): WeightedIds | undefined {
    const rows = Cfg.BagModeSkillPool.filter({ modeType: this.gameMode });
    const row = rows.find(({ lv }) => lv?.includes(this.miniGameCfg?.id ?? 0)) ?? rows[0];
    return type === HIGH ? row?.adBuffPool : row?.norBuffPool;
  }
}
