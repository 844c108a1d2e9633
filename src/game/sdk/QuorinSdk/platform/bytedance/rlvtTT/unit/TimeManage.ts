import { getClientTime } from '#game/sdk/QuorinSdk/net/sign';
import { LocalStorage } from '../wxapi/cache/LocalStorage';

/** A time in whole seconds that outlasts the game; 0 = none. */
class Stamp {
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

/** How long the player has been here, and how long the events have waited. */
export class TimeManage {
  /** The online period: its start and its last sign of life. */
  readonly start = new Stamp('sdk_s_c_t');
  readonly end = new Stamp('sdk_e_c_t');
  /** When the first event of the batch came, by the server's clock and by the device's. */
  readonly firstServer = new Stamp('sdk_s_b_t');
  readonly firstClient = new Stamp('sdk_c_b_t');
  /** The server is being asked for the time. */
  readonly lockGetFirstServerTime = new Stamp('sdk_lock_get_fst');

  get onlineTime(): number {
    const [from, to] = [this.start.value, this.end.value];
    return from > 0 && to > 0 ? to - from : 0;
  }
}
