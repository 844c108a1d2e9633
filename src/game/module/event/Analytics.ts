import { platform, system } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';

type UserOperation = 'user_set' | 'user_add' | 'user_setOnce';

interface AnalyticsEntry {
  type: 'track' | UserOperation;
  event?: string;
  time: number;
  account?: string;
  properties: object;
}

/** Seconds between the first new entry and the request that sends all pending entries. */
const SEND_DELAY_SECONDS = 2;
/**
 * Seconds until entries that couldn't be sent are sent again. New entries wait, too. Otherwise, each of them would
 * repeat all pending entries, which would overload a server that is already failing.
 */
const RETRY_DELAY_SECONDS = 60;
/**
 * Maximum number of pending entries. Beyond that, the oldest entries are dropped, so that a permanent connection
 * failure doesn't fill the memory.
 */
const MAX_UNSENT_ANALYTICS_ENTRIES = 500;
const REQUEST_TIMEOUT_MS = 7000;

/** Records what the player does, and sends it to the analytics server that is configured in the build. */
export class Analytics {
  private accountId: string | undefined;
  private sharedEventProperties: object = {};
  private pendingEntries: AnalyticsEntry[] = [];
  private timer: Watcher | undefined;

  constructor(private readonly project: string) {
    system.on('show', () => this.track('app_show', {}));
    system.on('hide', () => {
      this.track('app_hide', {});
      void this.send();
    });
  }

  track(event: string, properties: object): void {
    this.add({ type: 'track', event, properties: { ...this.sharedEventProperties, ...properties } });
  }

  updateUserProperties(type: UserOperation, properties: object): void {
    this.add({ type, properties });
  }

  /** Adds properties that are sent with all later events. */
  setSuperProperties(properties: object): void {
    this.sharedEventProperties = { ...this.sharedEventProperties, ...properties };
  }

  getPresetProperties(): object {
    const { language, userAgent } = platform.environment;
    return { language, userAgent };
  }

  login(account: string): void {
    this.accountId = account;
  }

  logout(): void {
    this.accountId = undefined;
  }

  private add(entry: Omit<AnalyticsEntry, 'time' | 'account'>): void {
    this.pendingEntries.push({ ...entry, time: Time.serverTimeMs, account: this.accountId });
    this.pendingEntries.splice(0, this.pendingEntries.length - MAX_UNSENT_ANALYTICS_ENTRIES);
    if (!this.timer) this.scheduleSend(SEND_DELAY_SECONDS);
  }

  private scheduleSend(seconds: number): void {
    this.timer?.cancel();
    this.timer = Time.delay(seconds, () => this.send());
  }

  private async send(): Promise<void> {
    this.timer?.cancel();
    this.timer = undefined;
    const entries = this.pendingEntries.splice(0);
    if (!buildSettings.analyticsApi || entries.length === 0) return;
    const body = JSON.stringify({ project: this.project, entries });
    const headers = { 'content-type': 'application/json' };
    const request = {
      url: buildSettings.analyticsApi,
      method: 'POST',
      headers,
      body,
      timeoutMs: REQUEST_TIMEOUT_MS,
    } as const;
    const response = await platform.http(request).catch(() => null);
    // Servers that only collect data often return 204 instead of 200.
    if (response && response.status < 300) return;
    this.pendingEntries.unshift(...entries);
    this.scheduleSend(RETRY_DELAY_SECONDS);
  }
}
