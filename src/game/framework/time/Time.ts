import { director, platform } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { NotifyID } from '#game/NotifyID';
import { TimeDelay, type Watcher } from './TimeDelay';

/** Maximum length of a day in ms. The day on which daylight saving time ends has 25 hours. */
const MAX_DAY_LENGTH_MS = 25 * 3_600_000;

/** Provides the game's clocks (frames, game time, server time) and timers. Sends an event at local midnight. */
class GameClock {
  /** The next local midnight in server time, in milliseconds. Undefined until the server time is known. */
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
    return platform.now();
  }

  /**
   * Current server time in ms, calculated from the server's last response and the device's clock. Until the server
   * responds, this is the device's time.
   */
  get serverTimeMs(): number {
    return this._serverInitMs + (platform.now() - this._serverUpdateMs);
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
    this.updateTimeScale();
    if (Notifier.isExist(NotifyID.Game_Update)) Notifier.send(NotifyID.Game_Update, passed);
    this.checkForNewDay();
    this.timeDelay.onUpdate(passed);
  }

  setServerTime(ms: number): void {
    this._serverInitMs = ms;
    this._serverUpdateMs = platform.now();
    this.midnight = getNextMidnight(ms);
  }

  /** Changes the speed of this clock for `duration` seconds. With `smooth`, the speed gradually returns to normal. */
  setScale(scale: number, duration: number, smooth = true): void {
    this._scaling = true;
    this._scale = scale;
    this._scaleDura = duration;
    this._scaleTimeout = this._time + duration;
    this._scaleSmooth = smooth;
    this.applyTimeScale(scale);
  }

  /**
   * Calls `callback(args)` on `target` every `seconds` seconds until it has been called `times` times, or forever if
   * `times` is -1.
   */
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

  private updateTimeScale(): void {
    if (!this._scaling) return;
    if (this._time > this._scaleTimeout) {
      this._scaling = false;
      this.applyTimeScale(1);
    } else if (this._scaleSmooth) {
      const progress = 1 - (this._scaleTimeout - this._time) / this._scaleDura;
      this.applyTimeScale(this._scale + (1 - this._scale) * progress);
    }
  }

  private applyTimeScale(scale: number): void {
    director.timeScale = scale;
    Notifier.send(NotifyID.Time_Scale, scale);
  }

  private checkForNewDay(): void {
    if (this.midnight === undefined) return;
    const now = this.serverTimeMs;
    // If the device's clock was set back, calculate the next midnight again. Ignore small corrections, otherwise the
    // same midnight would be announced twice.
    if (this.midnight - now > MAX_DAY_LENGTH_MS) this.midnight = getNextMidnight(now);
    if (now <= this.midnight) return;
    this.midnight = getNextMidnight(now);
    Notifier.send(NotifyID.Time_NewDay);
  }
}

/** Returns the start of the next local day. This also works on days that don't have 24 hours. */
function getNextMidnight(ms: number): number {
  return new Date(ms).setHours(24, 0, 0, 0);
}

export const Time = new GameClock();
