import type { Point } from '#engine';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import type { BackHeroProp } from './BackHeroProp';
import type { BackpackHeroHome } from './BackpackHeroHome';
import { BlockSize, PassType } from './kinds';
import type { PackPanel } from './pack';
import { RecordData, type RunParam } from './RecordData';
import type { SpawningMgr } from './SpawningMgr';

/** Whatever isn't limited in a run. */
const UNLIMITED = 999;

/** One run of the backpack battle, from its first pack to its end. It can be closed at any moment, and goes on later. */
export class PackWorld extends FightWorld {
  declare bronMonsterMgr: SpawningMgr | null;
  override readonly recordVo = new RecordVo.Mgr('MBackpackHero', () => new RecordData());
  /** The run that is taken up again; none in a new one. */
  readonly lastReadData = this.recordVo.ReadData();
  readonly passParam: RunParam;
  readonly passType: PassType;
  readonly level: number;
  /** Silver, and the coins of a coin run. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'MBackpackHero');
  /** The panel puts itself here. */
  packView: PackPanel | null = null;
  /** The fighters of this wave. */
  readonly curBackHeroProp: BackHeroProp[] = [];
  /** Those that are just starting a skill: the others wait. */
  readonly propSkilling = new Set<number>();
  private home: BackpackHeroHome | null = null;

  constructor(param: RunParam = {}) {
    super();
    const { lastReadData: last } = this;
    this.passParam = last?.passParam ?? param;
    this.passType = last?.passType ?? this.passParam.PassType ?? PassType.Default;
    this.level = last?.level || this.passParam.Lv || this.mode.PlayingLv;
  }

  override get mode(): ModeBackpackHeroModel {
    return ModeBackpackHeroModel.instance;
  }

  get rVo(): RecordData {
    return this.recordVo.vo;
  }

  override get isChallenge(): boolean {
    return this.passType !== PassType.Default;
  }

  override get curActivity(): Readonly<ActivityRow> | null {
    return this.isChallenge ? (Cfg.activity.get(this.passType) ?? null) : null;
  }

  get batchNum(): number {
    return this.bronMonsterMgr?.batchNum ?? 0;
  }

  override get mainRole(): BackpackHeroHome | null {
    return this.home;
  }

  /** The camera stands still. */
  override set mainRole(home: BackpackHeroHome | null) {
    this.home = home;
  }

  /** Keeps the run as it is now. */
  saveRecordVo(): void {
    this.recordVo.SaveData();
  }

  /** How often the thing may still come in this run, once `dec` are gone. */
  gemGetNum(id: number, dec = 0): number {
    const limit = this.rVo.gemGetNum.find(([limited]) => limited === id);
    if (!limit) return UNLIMITED;
    limit[1] -= dec;
    return limit[1];
  }

  /** The middles of a ground's cells, row by row from below. */
  analysisBlockLimt(rows: readonly string[]): Point[] {
    const middle = (at: number, count: number) => (at - count / 2) * BlockSize + BlockSize / 2;
    return rows.flatMap((row, y) =>
      [...row].flatMap((cell, x) =>
        cell === '0' ? [] : [{ x: middle(x, row.length), y: middle(y, rows.length) }],
      ),
    );
  }
}
