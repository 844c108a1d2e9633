import { host, system } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { settings } from '#game/sdk/QuorinSdk/config/settings';

type UserChange = 'user_set' | 'user_add' | 'user_setOnce';

interface Entry {
  type: 'track' | UserChange;
  event?: string;
  time: number;
  account?: string;
  properties: object;
}

/** Entries travel together, so many seconds after the first of them. */
const GATHER = 2;
/** An endless failure must not fill the memory: the oldest entries go. */
const MOST_WAITING = 500;
const TIMEOUT_MS = 7000;

/** Writes down what the player does, and sends it to the build's collector. */
export class Analytics {
  private account: string | undefined;
  private shared: object = {};
  private waiting: Entry[] = [];
  private timer: Watcher | undefined;

  constructor(private readonly project: string) {
    system.on('show', () => this.track('app_show', {}));
    system.on('hide', () => {
      this.track('app_hide', {});
      void this.send();
    });
  }

  track(event: string, properties: object): void {
    this.add({ type: 'track', event, properties: { ...this.shared, ...properties } });
  }

  setUser(type: UserChange, properties: object): void {
    this.add({ type, properties });
  }

  /** Goes with every later event. */
  setSuperProperties(properties: object): void {
    this.shared = { ...this.shared, ...properties };
  }

  getPresetProperties(): object {
    const { language, userAgent } = host.flags;
    return { language, userAgent };
  }

  login(account: string): void {
    this.account = account;
  }

  logout(): void {
    this.account = undefined;
  }

  private add(entry: Omit<Entry, 'time' | 'account'>): void {
    this.waiting.push({ ...entry, time: Time.serverTimeMs, account: this.account });
    this.waiting.splice(0, this.waiting.length - MOST_WAITING);
    this.timer ??= Time.delay(GATHER, () => this.send());
  }

  private async send(): Promise<void> {
    this.timer?.cancel();
    this.timer = undefined;
    const entries = this.waiting.splice(0);
    if (!settings.analyticsApi || entries.length === 0) return;
    const body = JSON.stringify({ project: this.project, entries });
    const headers = { 'content-type': 'application/json' };
    const request = {
      url: settings.analyticsApi,
      method: 'POST',
      headers,
      body,
      timeout: TIMEOUT_MS,
    } as const;
    const answer = await host.http(request).catch(() => null);
    // They go with the next ones.
    if (answer?.status !== 200) this.waiting.unshift(...entries);
  }
}
