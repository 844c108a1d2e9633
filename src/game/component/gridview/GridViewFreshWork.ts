import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';

interface WorkItem {
  index: number;
  function: () => void;
}

/** Fills cells one after the other, so that a long list never costs one long frame. */
export class GridViewFreshWork {
  gapTime = 0.02;
  private timer: Watcher | undefined;
  private works: WorkItem[] = [];

  addWork(index: number, work: () => void): void {
    this.works.push({ index, function: work });
    this.run();
  }

  removeWork(index: number): void {
    this.works = this.works.filter((work) => work.index !== index);
  }

  getWorkItems(index: number): number[] {
    return this.works.flatMap((work, at) => (work.index === index ? [at] : []));
  }

  clear(): void {
    this.works = [];
  }

  run(): void {
    if (this.timer) return;
    this.timer = Time.delay(this.gapTime, this.excute, null, this, -1);
    this.excute();
  }

  excute(): void {
    const work = this.works.shift();
    if (work) {
      work.function();
    } else {
      this.timer?.cancel();
      this.timer = undefined;
    }
  }
}
