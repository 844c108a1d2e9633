import { getClientTime } from '#game/sdk/QuorinSdk/net/sign';
import { LocalStorage } from '../wxapi/cache/LocalStorage';

/** A time in whole seconds that is saved on the device. 0 means that there is none. */
class StoredTime {
  constructor(private readonly key: string) {}

  get value(): number {
    return Math.max(Number(LocalStorage.getItem(this.key)) || 0, 0);
  }

  set(seconds = getClientTime()): void {
    LocalStorage.setItem(this.key, seconds);
  }

  remove(): void {
    LocalStorage.removeItem(this.key);
  }
}

/** Measures how long the player has been online and how long events have been waiting. */
export class TimeManage {
  /** The online period: its start and its latest heartbeat. */
  readonly start = new StoredTime('sdk_s_c_t');
  readonly end = new StoredTime('sdk_e_c_t');
  /** The time of the batch's first event, by the server's clock and by the device's clock. */
  readonly firstEventServerTime = new StoredTime('sdk_s_b_t');
  readonly firstEventClientTime = new StoredTime('sdk_c_b_t');
  /** Set while the server's time is being requested. */
  readonly lockGetFirstServerTime = new StoredTime('sdk_lock_get_fst');

  get onlineTime(): number {
    const [from, to] = [this.start.value, this.end.value];
    return from > 0 && to > 0 ? to - from : 0;
  }
}
