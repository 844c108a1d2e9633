import { getClientTime } from '#game/sdk/QuorinSdk/net/sign';
import { LocalStorage } from '../wxapi/cache/LocalStorage';

/** A time in whole seconds that is saved on the device. The value is 0 if no time is saved. */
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
  /** When the current online period began. */
  readonly start = new StoredTime('sdk_s_c_t');
  /** When the online time was last updated. */
  readonly end = new StoredTime('sdk_e_c_t');
  /** When the first waiting event was added, according to the server's clock. */
  readonly serverTimeOfFirstEvent = new StoredTime('sdk_s_b_t');
  /** When the first waiting event was added, according to the device's clock. */
  readonly clientTimeOfFirstEvent = new StoredTime('sdk_c_b_t');
  /** Set while the server time is being requested, to avoid a second request. */
  readonly lockGetFirstServerTime = new StoredTime('sdk_lock_get_fst');

  get onlineSeconds(): number {
    const [from, to] = [this.start.value, this.end.value];
    return from > 0 && to > 0 ? to - from : 0;
  }
}
