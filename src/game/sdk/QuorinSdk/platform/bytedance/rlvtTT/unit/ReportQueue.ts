import { LocalStorage } from '../wxapi/cache/LocalStorage';
import type { ReportEvent } from './Report';

const LIST = 'sdk_report_list';
/** While nothing can be sent, the oldest go. */
const MOST_WAITING = 500;

function stored(): ReportEvent[] {
  try {
    const list = JSON.parse(LocalStorage.getItem(LIST) ?? '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** The events that wait to be sent, also those of an earlier run. */
export class ReportQueue {
  private readonly list = stored();

  get len(): number {
    return this.list.length;
  }

  getList(): readonly ReportEvent[] {
    return this.list;
  }

  push(event: ReportEvent): number {
    this.list.push(event);
    this.refeshStorage();
    return this.len;
  }

  pop(): ReportEvent | undefined {
    return this.range(0, 1)[0];
  }

  /** Takes so many events out. */
  range(start: number, count: number): ReportEvent[] {
    const taken = this.list.splice(start, count);
    this.refeshStorage();
    return taken;
  }

  /** They couldn't be sent, and are the first of the next. */
  putBack(events: readonly ReportEvent[]): void {
    this.list.unshift(...events);
    this.refeshStorage();
  }

  private refeshStorage(): void {
    this.list.splice(0, this.len - MOST_WAITING);
    LocalStorage.setItem(LIST, JSON.stringify(this.list));
  }
}
