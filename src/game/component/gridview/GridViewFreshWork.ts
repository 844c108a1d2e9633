import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';

interface CellTask {
  index: number;
  function: () => void;
}

/** Fills cells over several frames, so that long lists don't make the game stutter. */
export class GridViewFreshWork {
  gapTime = 0.02;
  private timer: Watcher | undefined;
  private queue: CellTask[] = [];

  addWork(index: number, work: () => void): void {
    this.queue.push({ index, function: work });
    this.run();
  }

  removeWork(index: number): void {
    this.queue = this.queue.filter((work) => work.index !== index);
  }

  getWorkItems(index: number): number[] {
    return this.queue.flatMap((work, position) => (work.index === index ? [position] : []));
  }

  clear(): void {
    this.queue = [];
  }

  run(): void {
    if (this.timer) return;
    this.timer = Time.delay(this.gapTime, this.excute, null, this, -1);
    this.excute();
  }

  excute(): void {
    const work = this.queue.shift();
    if (work) {
      work.function();
    } else {
      this.timer?.cancel();
      this.timer = undefined;
    }
  }
}
