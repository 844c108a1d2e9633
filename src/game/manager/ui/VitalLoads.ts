import { host, isGone, type Loaded, log, Prefab } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';

/** Seconds until what didn't come is asked for again. */
const ASK_AGAIN = 2;
/** What fails for so long although the network answers is broken: nobody is held up by it any more. */
const BROKEN_MS = 30_000;

/** Loads what the player can't go on without: until it comes, or nobody waits for it any more. */
export class VitalLoads {
  /** Who waits, and since when that fails although the network answers. */
  private readonly waiting = new Map<() => boolean, number>();

  /** `tellGone` hears once of each thing that has gone. */
  constructor(private readonly tellGone: (error: Error) => void) {}

  get isWaiting(): boolean {
    for (const [isWanted, failing] of this.waiting) {
      if (!isWanted()) this.waiting.delete(isWanted);
      else if (host.now() - failing < BROKEN_MS) return true;
    }
    return false;
  }

  /** Somebody waits for something else. */
  add(isWanted: () => boolean): void {
    if (!this.waiting.has(isWanted)) this.waiting.set(isWanted, Number.POSITIVE_INFINITY);
  }

  load(path: string, isWanted: () => boolean, done: Loaded<Prefab>, timesGone = 0): void {
    this.add(isWanted);
    MVC.ViewHandler.loadAssetHandler!(path, Prefab, (error, prefab) => {
      if (error && isWanted()) {
        log.warn(`${path} is asked for again: ${error.message}`);
        void this.onFailure(isWanted);
        const times = isGone(error) ? timesGone + 1 : 0;
        // The first time it may only be the page of a network that wants a login.
        if (times === 2) this.tellGone(error);
        Time.delay(ASK_AGAIN, () => this.load(path, isWanted, done, times));
        return;
      }
      this.waiting.delete(isWanted);
      done(error, prefab);
    });
  }

  private async onFailure(isWanted: () => boolean): Promise<void> {
    const isOnline = await host.isOnline();
    const failing = this.waiting.get(isWanted);
    if (failing === undefined) return;
    this.waiting.set(isWanted, isOnline ? Math.min(failing, host.now()) : Number.POSITIVE_INFINITY);
  }
}
