import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { gameManager } from '#game/framework/mvc/gameManager';
import { GameSeting } from '#game/GameSeting';
import { RecordVo } from '../RecordVo';
import type { Reward } from '../Reward';
import type { LevelProgress } from './LevelProgress';

const findLevelRow = (lvid: number): Readonly<BagModeLvRow> | undefined => Cfg.BagModeLv.find({ lvid });

/** The player's progress in the chapters. */
export class LevelRecord<T extends LevelProgress = LevelProgress> extends RecordVo.Mgr<T> {
  /** Id of the level that the lobby starts next. */
  PlayingLv?: number;

  constructor(...how: ConstructorParameters<typeof RecordVo.Mgr<T>>) {
    super(...how);
    // The saved value may be missing or broken.
    if (this.vo.curPassLv <= 0) this.vo.curPassLv = this.lastPassedChapterId;
    // The player may have passed the last chapter before an update added the next one.
    this.unlock(this.CurChallengeLv);
  }

  /** Id of the next chapter at the lowest difficulty. */
  get CurChallengeLv(): number {
    const next = this.vo.curPassLv + 1;
    return Math.min(Cfg.BagModeLv.filter({ type: GameSeting.DiffType.Ease }).at(-1)?.lvid ?? next, next);
  }

  /** Returns the full rewards for completing a level. */
  getRewardlist(lvid: number): Reward[] {
    const rewards = findLevelRow(lvid)?.gameWinReward ?? [];
    const { items } = gameManager;
    if (!items) return [];
    return rewards.flatMap(([id, count, param]) =>
      items.briefRewardArrTo([[id, Math.floor(count)]]).map((reward) => ({ ...reward, param })),
    );
  }

  getLvMaxRound(lvid: number): number {
    return this.vo.lvRound[lvid] ?? 0;
  }

  /** Saves the result of a fight. If the player won, further levels are unlocked. */
  setLvMaxRound(lvid: number, progress: number, passed: boolean): void {
    const row = findLevelRow(lvid);
    if (passed && row?.type === GameSeting.DiffType.Ease) {
      this.vo.curPassLv = Math.max(this.vo.curPassLv, lvid);
      this.setUnlockPassRound(lvid);
    }
    if (passed && row?.unlockLvid?.length) this.unlock(row.unlockLvid[0]);
    if (progress > this.getLvMaxRound(lvid)) this.vo.lvRound[lvid] = progress;
  }

  /** Unlocks the next chapter, unless the player has already passed it. */
  setUnlockPassRound(lvid: number): void {
    const next = findLevelRow(lvid + 1);
    if (!next?.unlockLvid || next.lvid <= this.vo.curPassLv) return;
    this.unlock(next.lvid);
    this.onChapterUnlocked(next.lvid);
  }

  /** Returns the id of the same chapter at the next lower difficulty. Ids of other levels are returned unchanged. */
  getPassMainID(lvid: number): number {
    return Cfg.BagModeLv.findBy((row) => !!row.unlockLvid?.includes(lvid))?.lvid ?? lvid;
  }

  checkLvIsPass(lvid: number): boolean {
    return this.getLvMaxRound(lvid) >= (findLevelRow(lvid)?.wave.at(-1) ?? Number.POSITIVE_INFINITY);
  }

  /** Returns whether a reward of this level has been claimed. `position` is an index in the level's list `wave`. */
  getLvRewardData(lvid: number, position: number): boolean {
    return !!this.vo.lvRoundReward[lvid]?.includes(position);
  }

  setLvRewardData(lvid: number, position: number): void {
    this.vo.lvRoundReward[lvid] ??= [];
    this.vo.lvRoundReward[lvid].add(position);
  }

  protected onChapterUnlocked(_lvid: number): void {
    gameManager.progress?.checkUnlockEquip();
  }

  /** Id of the last passed chapter, determined from the progress in each chapter and the unlocked levels. */
  private get lastPassedChapterId(): number {
    const chapters = Cfg.BagModeLv.filter({ type: GameSeting.DiffType.Ease }).map(({ lvid }) => lvid);
    const isPassed = (lvid: number) => this.checkLvIsPass(lvid) || this.vo.lvIdUnlock.includes(lvid + 1);
    return Math.max(0, ...chapters.filter(isPassed));
  }

  private unlock(lvid: number): void {
    this.vo.lvIdUnlock.add(lvid);
  }
}
