import { expect, it } from 'vitest';
import { system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { Random } from '#game/util/Random';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import { VoManager } from '#game/vo/VoManager';

class Progress extends RecordVo.Data {
  chapters: Record<number, { best: number[] }> = {};
}

/** Seconds until a change is saved. The values apply to the player record, the bag and the feature's record. */
const SAVE_DELAYS_IN_SECONDS = [3.001, 1.001, 0.301];

/** The game from its start until its page is closed. */
class GameSession {
  readonly vo = new VoManager();
  readonly inventory = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  readonly record = new RecordVo.Mgr('Progress', () => new Progress(), { isAutoSave: true });

  constructor() {
    const stored = StorageManager.instance.getObject(StorageID.UserData);
    if (stored) this.vo.userVo.updatetUserVo(stored);
    this.vo.isGetData = true;
  }

  /** The progress in the player record, the bag and the feature's record. It only increases. */
  get progressSnapshot(): number[] {
    const chapter = this.record.vo.chapters[1];
    return [this.vo.userVo.knifePassLv, this.inventory.has('star'), chapter?.best.length ?? 0];
  }

  /** Simulates a crash. The game can't save any more, because its timers stop without a warning. */
  crash(): void {
    this.record.destroy();
    Time.reset();
  }
}

it('nothing that was saved is lost in 1000 random series of changes, saves and crashes', () => {
  const headlessGame = HeadlessGame.create({ startTime: new Date(2026, 1, 27, 12).getTime() });
  const random = new Random(1);
  VoManager.instance.isGetData = true;

  for (let round = 0; round < 1000; round++) {
    StorageManager.instance.clear();
    let run = new GameSession();
    let saved = [0, 0, 0];
    /** Game time at which each count last changed. */
    let changedAt = [Time.time, Time.time, Time.time];

    const steps: (() => void)[] = [
      () => {
        run.vo.userVo.knifePassLv++;
        changedAt[0] = Time.time;
      },
      () => {
        run.vo.saveUserData();
        saved[0] = run.vo.userVo.knifePassLv;
      },
      () => {
        run.inventory.addGoods('star');
        changedAt[1] = Time.time;
      },
      () => {
        run.record.vo.chapters[1] ??= { best: [] };
        run.record.vo.chapters[1].best.push(round);
        changedAt[2] = Time.time;
      },
      () => {
        Time.update(random.randomDouble(0, 1.2));
        run.progressSnapshot.forEach((count, i) => {
          if (Time.time >= changedAt[i] + SAVE_DELAYS_IN_SECONDS[i]) saved[i] = count;
        });
      },
      () => {
        system.emit('hide');
        saved = run.progressSnapshot;
        system.emit('show');
      },
      () => {
        headlessGame.currentTimeMs += 9 * 3600 * 1000;
      },
      () => {
        const before = run.progressSnapshot;
        run.crash();
        run = new GameSession();
        run.progressSnapshot.forEach((count, i) => {
          expect(count, `round ${round}, part ${i}`).toBeGreaterThanOrEqual(saved[i]);
          expect(count, `round ${round}, part ${i}`).toBeLessThanOrEqual(before[i]);
        });
        saved = run.progressSnapshot;
        changedAt = [Time.time, Time.time, Time.time];
      },
    ];
    for (let i = 0; i < 30; i++) steps[random.randomRange(steps.length)]();
    steps.at(-1)!();
    run.crash();
  }
  headlessGame.end();
});
