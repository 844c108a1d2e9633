import { LocalStorage } from '../wxapi/cache/LocalStorage';
import type { ReportEvent } from './Report';

const UNSENT_EVENTS_STORAGE_KEY = 'sdk_report_list';
/** Maximum number of waiting events. If there are more, the oldest ones are dropped. */
const MAX_QUEUED_EVENTS = 500;

function readStoredEvents(): ReportEvent[] {
  try {
    const list = JSON.parse(LocalStorage.getItem(UNSENT_EVENTS_STORAGE_KEY) ?? '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** The events that are waiting to be sent, including those from earlier sessions. */
export class ReportQueue {
  private readonly list = readStoredEvents();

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

  /** Removes events from the queue and returns them. */
  range(start: number, count: number): ReportEvent[] {
    const removedEvents = this.list.splice(start, count);
    this.refeshStorage();
    return removedEvents;
  }

  /** Puts events back at the front of the queue, because they couldn't be sent. */
  putBack(events: readonly ReportEvent[]): void {
    this.list.unshift(...events);
    this.refeshStorage();
  }

  private refeshStorage(): void {
    this.list.splice(0, this.len - MAX_QUEUED_EVENTS);
    LocalStorage.setItem(UNSENT_EVENTS_STORAGE_KEY, JSON.stringify(this.list));
  }
}
