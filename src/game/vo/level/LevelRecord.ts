import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { hub } from '#game/framework/mvc/hub';
import { GameSeting } from '#game/GameSeting';
import { RecordVo } from '../RecordVo';
import type { Reward } from '../Reward';
import type { LevelData } from './LevelData';

const rowOf = (lvid: number): Readonly<BagModeLvRow> | undefined => Cfg.BagModeLv.find({ lvid });

/** The player's way through the chapters of the main fight. */
export class LevelRecord<T extends LevelData = LevelData> extends RecordVo.Mgr<T> {
  /** The level that the lobby is starting. */
  PlayingLv?: number;

  constructor(...how: ConstructorParameters<typeof RecordVo.Mgr<T>>) {
    super(...how);
    // 0 also stands where no number was stored.
    if (this.vo.curPassLv <= 0) this.vo.curPassLv = this.lastPassed;
  }

  /** The main chapter to play next. */
  get CurChallengeLv(): number {
    const next = this.vo.curPassLv + 1;
    return Math.min(Cfg.BagModeLv.filter({ type: GameSeting.DiffType.Ease }).at(-1)?.lvid ?? next, next);
  }

  /** What the level pays; the end screen scales it by the progress. */
  getRewardlist(lvid: number): Reward[] {
    const rewards = rowOf(lvid)?.gameWinReward ?? [];
    const { items } = hub;
    if (!items) return [];
    return rewards.flatMap(([id, count, param]) =>
      items.briefRewardArrTo([[id, Math.floor(count)]]).map((reward) => ({ ...reward, param })),
    );
  }

  getLvMaxRound(lvid: number): number {
    return this.vo.lvRound[lvid] ?? 0;
  }

  /** Keeps the result of a fight: the best progress, and what passing the level opens. */
  setLvMaxRound(lvid: number, progress: number, passed: boolean): void {
    const row = rowOf(lvid);
    if (passed && row?.type === GameSeting.DiffType.Ease) {
      this.vo.curPassLv = Math.max(this.vo.curPassLv, lvid);
      this.setUnlockPassRound(lvid);
    }
    if (passed && row?.unlockLvid?.length) this.unlock(row.unlockLvid[0]);
    if (progress > this.getLvMaxRound(lvid)) this.vo.lvRound[lvid] = progress;
  }

  /** Opens the main chapter after this one, if it is new to the player. */
  setUnlockPassRound(lvid: number): void {
    const next = rowOf(lvid + 1);
    if (!next?.unlockLvid || next.lvid <= this.vo.curPassLv) return;
    this.unlock(next.lvid);
    this.onChapterOpened(next.lvid);
  }

  /** The main chapter of a harder variant; any other level is its own. */
  getPassMainID(lvid: number): number {
    return Cfg.BagModeLv.findBy((row) => !!row.unlockLvid?.includes(lvid))?.lvid ?? lvid;
  }

  checkLvIsPass(lvid: number): boolean {
    return this.getLvMaxRound(lvid) >= (rowOf(lvid)?.wave.at(-1) ?? Number.POSITIVE_INFINITY);
  }

  /** Whether the reward at that position of the level's marks has been claimed. */
  getLvRewardData(lvid: number, position: number): boolean {
    return !!this.vo.lvRoundReward[lvid]?.includes(position);
  }

  setLvRewardData(lvid: number, position: number): void {
    this.vo.lvRoundReward[lvid] ??= [];
    this.vo.lvRoundReward[lvid].add(position);
  }

  protected onChapterOpened(_lvid: number): void {
    hub.progress?.checkUnlockEquip();
  }

  /** By what is known of each chapter, and by what passing it has opened. */
  private get lastPassed(): number {
    const chapters = Cfg.BagModeLv.filter({ type: GameSeting.DiffType.Ease }).map(({ lvid }) => lvid);
    const isPassed = (lvid: number) => this.checkLvIsPass(lvid) || this.vo.lvIdUnlock.includes(lvid + 1);
    return Math.max(0, ...chapters.filter(isPassed));
  }

  private unlock(lvid: number): void {
    this.vo.lvIdUnlock.add(lvid);
  }
}
