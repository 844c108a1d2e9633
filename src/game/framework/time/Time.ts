import { director, host } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { NotifyID } from '#game/NotifyID';
import { TimeDelay, type Watcher } from './TimeDelay';

/** In ms: the one on which summer time ends. */
const LONGEST_DAY = 25 * 3_600_000;

/** The game's clocks (frames, game time, server time), its timers, and the bell at local midnight. */
class GameClock {
  /** The next local midnight of the server's time, in ms; unset until the server's time is known. */
  midnight: number | undefined;
  readonly timeDelay = new TimeDelay();
  /** The device's date when the game's code was loaded. */
  readonly clientDate = new Date();

  private _time = 0;
  private _gameTime = 0;
  private _deltaTime = 0;
  private _frameCount = 0;
  private _serverInitMs = 0;
  private _serverUpdateMs = 0;
  private _scaling = false;
  private _scale = 1;
  private _scaleDura = 0;
  private _scaleTimeout = 0;
  private _scaleSmooth = true;

  get time(): number {
    return this._time;
  }

  get gameTime(): number {
    return this._gameTime;
  }

  get deltaTime(): number {
    return this._deltaTime;
  }

  get frameCount(): number {
    return this._frameCount;
  }

  get clientTimeMs(): number {
    return host.now();
  }

  /** Moves on with the device's clock from what the server said last; the device's time before that. */
  get serverTimeMs(): number {
    return this._serverInitMs + (host.now() - this._serverUpdateMs);
  }

  get serverTime(): number {
    return Math.floor(this.serverTimeMs / 1000);
  }

  get scale(): number {
    return director.timeScale;
  }

  get isScaling(): boolean {
    return this._scaling;
  }

  update(dt: number): void {
    this._frameCount++;
    this._deltaTime = dt;
    const passed = this._scaling ? dt * director.timeScale : dt;
    this._time += passed;
    this._gameTime += passed;
    this.easeScale();
    if (Notifier.isExist(NotifyID.Game_Update)) Notifier.send(NotifyID.Game_Update, passed);
    this.ringMidnight();
    this.timeDelay.onUpdate(passed);
  }

  setServerTime(ms: number): void {
    this._serverInitMs = ms;
    this._serverUpdateMs = host.now();
    this.midnight = midnightAfter(ms);
  }

  /** Slows or speeds the engine's time for a while; smooth = back to normal in a straight line. */
  setScale(scale: number, duration: number, smooth = true): void {
    this._scaling = true;
    this._scale = scale;
    this._scaleDura = duration;
    this._scaleTimeout = this._time + duration;
    this._scaleSmooth = smooth;
    this.applyScale(scale);
  }

  /** Runs `callback(args)` on the target after so many seconds, `times` times (-1 = for ever). */
  delay<A = null>(
    seconds: number,
    callback: (args: A) => unknown,
    args: A | null = null,
    target: object | null = null,
    times = 1,
  ): Watcher | undefined {
    return this.timeDelay.delay(seconds, callback, args, target, times);
  }

  wait(seconds: number): Promise<void> {
    return new Promise((resolve) => this.delay(seconds, () => resolve()));
  }

  doCancel(watcher: Watcher | null | undefined): void {
    this.timeDelay.doCancel(watcher);
  }

  cancelBy(id: number | null | undefined): void {
    this.timeDelay.cancelBy(id);
  }

  reset(): void {
    this.timeDelay.reset();
  }

  startGameTimeLog(): void {
    this._gameTime = 0;
  }

  private easeScale(): void {
    if (!this._scaling) return;
    if (this._time > this._scaleTimeout) {
      this._scaling = false;
      this.applyScale(1);
    } else if (this._scaleSmooth) {
      const done = 1 - (this._scaleTimeout - this._time) / this._scaleDura;
      this.applyScale(this._scale + (1 - this._scale) * done);
    }
  }

  private applyScale(scale: number): void {
    director.timeScale = scale;
    Notifier.send(NotifyID.Time_Scale, scale);
  }

  private ringMidnight(): void {
    if (this.midnight === undefined) return;
    const now = this.serverTimeMs;
    // The device's clock was set back, by more than a correction just after midnight.
    if (this.midnight - now > LONGEST_DAY) this.midnight = midnightAfter(now);
    if (now <= this.midnight) return;
    this.midnight = midnightAfter(now);
    Notifier.send(NotifyID.Time_NewDay);
  }
}

/** The start of the local day after this moment's, however long this one is. */
function midnightAfter(ms: number): number {
  return new Date(ms).setHours(24, 0, 0, 0);
}

export const Time = new GameClock();
